/*
 * Tests three ways of handing work to a thread: the ThreadMgr queue that the stage's frames run, a
 * bare TaskLoop turned by hand, and a ThreadHandler whose results return through a
 * MainThreadHandler. Calls are noted in m_Calls, and the test's own thread is the main one.
 */
namespace WrynFramework.Tests;

public class ThreadTests : StageTest
{
    readonly List<string> m_Calls = [];

    sealed class Passes(int left, Action call) : AbstractTask
    {
        public override bool Execute()
        {
            call();
            // True means done: with left at 2, the first call returns false and the second true.
            return --left == 0;
        }
    }

    [Fact]
    public void QueuedActionsRunOnTheMainThreadInOrder()
    {
        var main = Environment.CurrentManagedThreadId;
        var queue = ThreadMgr.S;
        var other = new Thread(() =>
        {
            queue.RunOnPlinthThread(() => m_Calls.Add($"A{Environment.CurrentManagedThreadId == main}"));
            queue.RunOnPlinthThread(() =>
            {
                // Queued while the queue is being run, so it waits for the next frame instead of
                // joining this one.
                queue.RunOnPlinthThread(() => m_Calls.Add("next"));
                throw new InvalidOperationException("B");
            });
            queue.RunOnPlinthThread(() => m_Calls.Add("C"));
        });
        other.Start();
        // All three actions are queued before the first frame, so the order seen is that of
        // posting.
        other.Join();
        Step();
        Assert.Equal(["ATrue", "C"], m_Calls);
        Assert.StartsWith("[ThreadMgr] action invoke error: B", Texts.Single());
        Step();
        Assert.Equal("next", m_Calls[^1]);
    }

    [Fact]
    public void ALoopRunsEachActionOnceAndTasksUntilTheyAreDone()
    {
        var loop = new TaskLoop();
        loop.PostTask(new Passes(2, () => m_Calls.Add("task")));
        loop.PostAction(() => m_Calls.Add("A"));
        loop.PostAction(() => throw new InvalidOperationException());
        loop.PostAction(() => m_Calls.Add("B"));
        // Here the exception reaches the caller. The loop stays usable, and the action that threw
        // isn't run again.
        Assert.Throws<InvalidOperationException>(() => loop.OnceLoop());
        while (loop.OnceLoop()) { }
        Assert.Equal("A B task task", string.Join(' ', m_Calls));
    }

    [Fact]
    public void AResultComesBackToItsThread()
    {
        using var main = new MainThreadHandler();
        var worker = new ThreadHandler("worker");
        using var sent = new ManualResetEventSlim();
        worker.PostAction(() => throw new InvalidOperationException("lost"));
        worker.PostTask(new Answer(main, () => m_Calls.Add("processed"), sent));
        Assert.True(sent.Wait(5000, TestContext.Current.CancellationToken));
        // The result has been sent, but it is processed only when a frame runs the main handler.
        Assert.Empty(m_Calls);
        Step();
        Assert.Equal(["processed"], m_Calls);
        worker.Stop();
        worker.PostAction(() => m_Calls.Add("late"));
        // The exception is logged and the worker lives on to run the task; after Stop, an action
        // is refused with a message.
        Assert.Equal(["work_thread:lost", "Work Thread Not Start."], Texts);
    }

    sealed class Answer(IThreadHandler source, Action process, ManualResetEventSlim sent) : CalculateResultTask(source)
    {
        public override bool Execute()
        {
            // The result is sent before the event is set, so that it is already waiting when the
            // test wakes and plays a frame.
            SendResult();
            sent.Set();
            return true;
        }

        public override void ProcessResult() => process();
    }
}
