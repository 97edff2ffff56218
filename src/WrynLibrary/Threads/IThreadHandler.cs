namespace WrynFramework;

/// <summary>A thread that takes tasks and actions from any other.</summary>
public interface IThreadHandler
{
    void PostTask(IThreadTask task);
    void PostAction(Action action);
    void Stop();
}
