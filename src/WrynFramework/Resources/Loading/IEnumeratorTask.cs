using System.Collections;

namespace WrynFramework;

/// <summary>Work that takes frames.</summary>
public interface IEnumeratorTask
{
    /// <summary>The steps; they call <paramref name="finishCallback"/> once, at their end.</summary>
    IEnumerator StartIEnumeratorTask(Action finishCallback);
}
