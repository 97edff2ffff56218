using System.Collections.Concurrent;
using Anvil;

namespace WrynFramework;

/// <summary>Brings work from other threads to the main thread, in the order in which it was queued.</summary>
[TAnvilSingletonName("[App]/ThreadMgr")]
public sealed class ThreadMgr : TAnvilSingleton<ThreadMgr>, IUpdate
{
    readonly ConcurrentQueue<Action> m_Actions = new();

    public void Init() => Log.Log_FrameWork("[ThreadMgr] init");

    /// <summary>Runs the action on the main thread in the next frame. Any thread may call it.</summary>
    public void RunOnPlinthThread(Action action) => m_Actions.Enqueue(action);

    public void RunOnWorkThread(Action action) => Task.Run(action).Forget();

    public void Update()
    {
        // Those queued meanwhile wait for the next frame.
        for (var left = m_Actions.Count; left > 0 && m_Actions.TryDequeue(out var action); left--)
            try
            {
                action();
            }
            catch (Exception e)
            {
                Journal.Error("[ThreadMgr] action invoke error: " + e.Message + e.StackTrace);
            }
    }
}
