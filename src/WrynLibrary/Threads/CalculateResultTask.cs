namespace WrynFramework;

/// <summary>A task whose result is processed on the thread it came from.</summary>
public class CalculateResultTask(IThreadHandler? sourceThread) : AbstractTask
{
    public void SendResult() => sourceThread?.PostTask(new ResultTask(this));
}
