using System.Collections.Concurrent;

namespace WrynFramework;

/// <summary>
/// Tasks and actions posted from any thread and run by one. Each is taken out before it runs, so that a failing one is gone
/// and the others run in the next pass.
/// </summary>
public sealed class TaskLoop
{
    readonly ConcurrentQueue<IThreadTask> m_TaskList = new();
    readonly ConcurrentQueue<Action> m_ActionList = new();

    public void PostTask(IThreadTask task) => m_TaskList.Enqueue(task);
    public void PostAction(Action action) => m_ActionList.Enqueue(action);

    /// <summary>True when it ran something.</summary>
    public bool OnceLoop() => OnceActionLoop() | OnceTaskLoop();

    /// <summary>Runs the actions posted until now.</summary>
    public bool OnceActionLoop()
    {
        var count = m_ActionList.Count;
        for (var left = count; left > 0 && m_ActionList.TryDequeue(out var action); left--) action();
        return count > 0;
    }

    /// <summary>Runs every task once; those that aren't done stay for the next pass.</summary>
    public bool OnceTaskLoop()
    {
        var count = m_TaskList.Count;
        for (var left = count; left > 0 && m_TaskList.TryDequeue(out var task); left--)
            if (!task.Execute()) m_TaskList.Enqueue(task);
        return count > 0;
    }
}
