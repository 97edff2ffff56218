/*
 * Runs posted work on a background thread that the constructor starts. Posting queues the item in
 * the TaskLoop and then sets the event; the thread makes pass after pass and waits on the event
 * once a pass finds both queues empty.
 */
using Anvil;

namespace WrynFramework;

/// <summary>Runs tasks on a thread of its own, which sleeps while there are none.</summary>
public sealed class ThreadHandler : IThreadHandler
{
    readonly TaskLoop m_TaskLoop = new();
    readonly AutoResetEvent m_ResetEvent = new(false);
    volatile bool m_IsRunning = true;

    public ThreadHandler(string threadName) => new Thread(LoopFunc) { Name = threadName, IsBackground = true }.Start();

    public bool isRunning
    {
        get => m_IsRunning;
        set
        {
            m_IsRunning = value;
            // Wakes a sleeping thread, which would otherwise not see that the flag has changed.
            m_ResetEvent.Set();
        }
    }

    public void PostTask(IThreadTask task) => Post(m_TaskLoop.PostTask, task);
    public void PostAction(Action action) => Post(m_TaskLoop.PostAction, action);

    /// <summary>The thread ends after its current pass.</summary>
    public void Stop() => isRunning = false;

    void Post<T>(Action<T> post, T item)
    {
        if (!isRunning)
        {
            Log.w("Work Thread Not Start.");
            return;
        }
        post(item);
        // Comes after the enqueue, so a thread that has just found the queues empty doesn't sleep
        // past the new item.
        m_ResetEvent.Set();
    }

    void LoopFunc()
    {
        while (isRunning)
            try
            {
                if (!m_TaskLoop.OnceLoop()) m_ResetEvent.WaitOne();
            }
            catch (Exception e)
            {
                Journal.Error("work_thread:" + e.Message);
            }
    }
}
