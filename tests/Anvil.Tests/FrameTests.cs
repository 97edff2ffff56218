/*
 * Checks what happens within a frame and in which order: component hooks, routines, tweens, tasks,
 * destruction and quitting. Components write their hooks into the shared Log, the test clears it
 * when the setup is done, steps the stage and compares the whole list, so an extra or misplaced
 * entry fails as well. The second class lets hooks, tasks and listeners throw, and checks that the
 * failure is logged while the rest of the frame goes on.
 */
using System.Collections;

namespace Anvil.Tests;

public class FrameTests : StageTest
{
    [Fact]
    public void AFrameGoesInItsOrder()
    {
        var node = new Node("n", Stage.Root);
        node.Add(new Noting(Log));
        // Runs up to the first yield at once, which leaves "routine" for the frame that is
        // stepped.
        node.Get<Noting>()!.Run(Steps());
        Moves.Value(0, 1, 1, _ => Log.Add("tween"));
        Wait.Until(() => { Log.Add("task"); return false; }).Forget();
        // Drops the create and enable notes that adding the component has already written.
        Log.Clear();

        Step();

        Assert.Equal(["n start", "n update", "routine", "tween", "task", "n late"], Log);

        IEnumerator Steps()
        {
            yield return null;
            Log.Add("routine");
        }
    }

    [Fact]
    public void HooksRunInsideTheSwitchAndStartsBeforeTheNextUpdate()
    {
        var outer = new Node("outer") { Active = false };
        outer.SetParent(Stage.Root);
        outer.Add(new Noting(Log));
        var inner = new Node("inner", outer);
        inner.Add(new Noting(Log));
        Step();
        Assert.Empty(Log);

        outer.Active = true;
        // Switching on runs these hooks before the setter returns, a parent's create and enable
        // ahead of its child's.
        Assert.Equal(["outer create", "outer enable", "inner create", "inner enable"], Log);

        Log.Clear();
        Step();
        Assert.Equal(["outer start", "inner start", "outer update", "inner update", "outer late", "inner late"], Log);

        Log.Clear();
        outer.Active = false;
        outer.Active = true;
        Step();
        // Create and start are missing here: they come once in a component's life, while enable
        // and disable follow the switch.
        Assert.Equal(["outer disable", "inner disable", "outer enable", "inner enable", "outer update", "inner update", "outer late", "inner late"], Log);
    }

    [Fact]
    public void DestroyingTakesEffectAtTheEndOfTheFrameAndIsSeenAfterwards()
    {
        var node = new Node("n", Stage.Root);
        var part = node.Add(new Noting(Log));
        var token = node.Destroyed;
        var tween = node.MoveLocalTo(new(100, 0, 0), 10);
        Step();
        Log.Clear();

        node.Destroy();
        // Destroy only marks the node; it still gets the update and late update of the coming
        // frame before it is disabled and destroyed.
        Assert.True(node.Alive);
        Step();

        Assert.False(node.Alive || part.Alive || node.ActiveInTree);
        Assert.True(token.IsCancellationRequested);
        Assert.Equal(["n update", "n late", "n disable", "n destroy"], Log);
        Step();
        Assert.False(tween.Active);
    }

    [Fact]
    public void NothingIsTornDownWhileQuitting()
    {
        new Node("n", Stage.Root).Add(new Noting(Log));
        Stage.PauseChanged += paused => Log.Add($"paused {paused}");
        Stage.QuitStarted += () => Log.Add("quit");
        Log.Clear();

        Stage.Quit();
        // After Quit even an immediate destruction calls neither the disable nor the destroy hook,
        // so the log ends with "quit".
        Stage.Root.Children[0].DestroyNow();

        Assert.Equal(["paused True", "quit"], Log);
    }

    [Fact]
    public void GameTimeScalesAndRealTimeDoesNot()
    {
        Stage.Clock.Scale = 0;
        var scaled = Wait.Seconds(0.1);
        var real = Wait.RealSeconds(0.1);
        var stuck = Moves.Value(0, 1, 0.1f, _ => { });
        var free = Moves.Value(0, 1, 0.1f, _ => { }).InRealTime();
        // Ten frames are 0.167 seconds of real time, enough for a wait of 0.1, but no game time at
        // a scale of 0.
        Step(10);

        Assert.Equal((false, true, true, false), (scaled.IsCompleted, real.IsCompleted, stuck.Active, free.Active));
        Assert.Equal(0, Stage.Clock.Time);

        Stage.Clock.Scale = 2;
        // At double speed four frames make 0.133 seconds of game time, which ends what was stuck.
        Step(4);
        Assert.True(scaled.IsCompleted);
        Assert.False(stuck.Active);
    }

    [Fact]
    public void RoutinesEndWithTheirNodeAndNestWithoutLosingAFrame()
    {
        var node = new Node("n", Stage.Root);
        var host = node.Add(new Noting());
        host.Run(Outer());
        Assert.Equal(["first"], Log);
        Step();
        // The inner routine ends and the outer one goes on in the same frame; nesting costs no
        // extra step.
        Assert.Equal(["first", "inner", "after"], Log);

        node.Active = false;
        node.Active = true;
        // Three frames are longer than the wait of 0.01, so a routine that had survived the switch
        // would have added "never".
        Step(3);
        Assert.Equal(3, Log.Count);

        IEnumerator Outer()
        {
            Log.Add("first");
            yield return Inner();
            Log.Add("after");
            yield return 0.01;
            Log.Add("never");
        }

        IEnumerator Inner()
        {
            yield return null;
            Log.Add("inner");
        }
    }

    [Fact]
    public async Task TasksContinueOnTheMainThread()
    {
        var main = Environment.CurrentManagedThreadId;
        var worked = 0;
        var task = Work();
        // The continuation is run by a step on this thread, so blocking on the task here would
        // wait forever.
        while (!task.IsCompleted) { Step(); Thread.Sleep(1); }
        await task;

        async Task Work()
        {
            await Task.Run(() => worked = Environment.CurrentManagedThreadId);
            Assert.NotEqual(main, worked);
            Assert.Equal(main, Environment.CurrentManagedThreadId);
        }
    }

    [Fact]
    public void AFinishedTaskContinuesAtOnce()
    {
        var source = new TaskCompletionSource();
        var seen = false;
        Follow().Forget();
        // Runs the rest of Follow inside this call; no step comes before the check.
        source.SetResult();
        Assert.True(seen);

        async Task Follow()
        {
            await source.Task;
            seen = true;
        }
    }
}

public class FailureTests : StageTest
{
    /// <summary>
    /// Keeps the base class from failing the test in Dispose for the errors provoked here.
    /// </summary>
    protected override bool ExpectsFailures => true;

    sealed class Broken : Component, IUpdate
    {
        protected override void OnEnable() => throw new InvalidOperationException("enable");
        public void Update() => throw new InvalidOperationException("update");
    }

    [Fact]
    public void AFailingComponentIsLoggedAndTheOthersGoOn()
    {
        var node = new Node("n", Stage.Root);
        node.Add(new Broken());
        node.Add(new Noting(Log));
        Task.FromException(new InvalidOperationException("task")).Forget();
        Task.FromCanceled(new(true)).Forget();
        Step();
        Assert.Contains("n late", Log);
        // The enable hook, the update and the faulted task make three; the cancelled task counts
        // as no failure.
        Assert.Equal(3, Failures.Count);
    }

    [Fact]
    public void WhatFailsAtAnEndKeepsNobodyWaiting()
    {
        var ended = Moves.Value(0, 1, 0.01f, _ => { }).Then(() => throw new InvalidOperationException("then")).Done;
        // The first node's token callback throws, and the second must still be destroyed in the
        // same frame.
        var (first, second) = (new Node("first", Stage.Root), new Node("second", Stage.Root));
        first.Destroyed.Register(() => throw new InvalidOperationException("token"));
        first.Destroy();
        second.Destroy();
        Stage.PauseChanged += _ => throw new InvalidOperationException("listener");
        // A plain event call would stop at the listener that throws; this one shows that the next
        // is still reached.
        Stage.PauseChanged += _ => Log.Add("paused");
        Stage.SetPaused(true);
        Step();
        // The tween's 0.01 seconds end within one frame, and its Done completes normally although
        // the callback threw.
        Assert.True(ended.IsCompletedSuccessfully);
        Assert.False(second.Alive);
        Assert.Equal(["paused"], Log);
        Assert.Equal(3, Failures.Count);
    }
}
