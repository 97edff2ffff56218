namespace WrynFramework;

public interface IThreadTask
{
    /// <summary>True when the task is done; else it is called again in the next pass.</summary>
    bool Execute();
    void ProcessResult();
}
