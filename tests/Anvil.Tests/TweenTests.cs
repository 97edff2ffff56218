/*
 * Checks tweens and sequences by stepping a stage through simulated time and comparing the node's
 * place, scale and log with values worked out by hand. A test starts motions on the one node,
 * moves time on with Step, given a number of frames and the seconds in a frame, and reads the
 * outcome. Callbacks write to the shared Log, so it shows what ran and in which order.
 */
using System.Numerics;

namespace Anvil.Tests;

public class TweenTests : StageTest
{
    readonly Node _node;

    /// <summary>
    /// xUnit makes a new instance for each test, so no test meets tweens that another left on the
    /// node.
    /// </summary>
    public TweenTests() => _node = new("n", Stage.Root);

    float X => _node.LocalPosition.X;

    [Fact]
    public void TheStartIsReadWhenTheMotionBegins()
    {
        _node.MoveLocalTo(new(100, 0, 0), 1).Ease(Ease.Linear).After(0.5f);
        _node.LocalPosition = new(50, 0, 0);
        Step(1, 0.25);
        Assert.Equal(50, X);
        // One second has passed by now, half of it delay. Halfway from 50 to 100 is 75; a start
        // read at the tween's creation, when X was 0, would give 50.
        Step(3, 0.25);
        Assert.Equal(75, X, 3);
    }

    [Fact]
    public void ASequencePlaysItsPartsInOrderAndBackAgain()
    {
        var sequence = new Sequence()
            .Append(_node.MoveLocalXTo(100, 0.2f).Ease(Ease.Linear))
            .Join(_node.MoveLocalYTo(10, 0.1f).Ease(Ease.Linear))
            .Call(() => Log.Add("middle"))
            .Append(_node.MoveLocalXTo(0, 0.2f).Ease(Ease.Linear));
        // Two passes of 0.4 seconds, the second backwards. The call between the parts runs on the
        // way forth only, so "middle" is logged once but "through" after both passes.
        sequence.Repeat(2, yoyo: true).OnStep(() => Log.Add("through")).Then(() => Log.Add("end"));

        var seen = new List<float>();
        for (var i = 0; i < 8; i++) { Step(1, 0.1); seen.Add(MathF.Round(X)); }

        Assert.Equal([50, 100, 50, 0, 50, 100, 50, 0], seen);
        Assert.Equal(["middle", "through", "through", "end"], Log);
        Assert.Equal(0, _node.LocalPosition.Y, 3);
    }

    [Fact]
    public void ALongFrameSkipsNothing()
    {
        new Sequence()
            .Append(_node.MoveLocalXTo(100, 0.05f))
            .Call(() => Log.Add($"at {X}"))
            .Append(_node.MoveLocalXTo(30, 0.05f).Then(() => Log.Add("moved")))
            .Then(() => Log.Add("end"));
        // This single frame outlasts the whole sequence of 0.1 seconds, yet the call must find X
        // at the first part's end, not at the final 30.
        Step(1, 0.3);
        Assert.Equal(["at 100", "moved", "end"], Log);
        Assert.Equal(30, X);
    }

    [Fact]
    public void KillingFindsTheTargetAndSaysNothing()
    {
        _node.MoveLocalTo(new(100, 0, 0), 1).Then(() => Log.Add("never"));
        new Sequence().Append(_node.ScaleTo(2, 1)).Then(() => Log.Add("never"));
        _node.TurnTo(90, 0.1f).Then(() => Log.Add("turned"));
        // Stopping by property also reaches the scaling inside the sequence, whose Then stays
        // silent. Turning isn't named here, so it finishes.
        _node.StopTweens(Property.Place | Property.Scale);
        Step(1, 0.3);
        Assert.Equal(["turned"], Log);

        _node.MoveLocalTo(new(100, 0, 0), 1).Then(() => Log.Add("completed"));
        Stage.Tweens.Kill(_node, complete: true);
        Assert.Equal((100f, "completed"), (X, Log[^1]));
    }

    [Fact]
    public void ANewTweenTakesThePlaceOfItsLikeOnly()
    {
        _node.MoveLocalTo(new(100, 0, 0), 1).Then(() => Log.Add("moved"));
        _node.ScaleTo(2, 0.3f).Then(() => Log.Add("scaled"));
        Step(1, 0.1);
        // What is set before the new tween stands, though the old one would go on.
        _node.LocalPosition = new(-50, 0, 0);
        // This drives the same place as MoveLocalTo and so ends it. After a quarter of the way X
        // is -50 - 0.25 * 10 = -52.5.
        _node.Rect.MoveTo(new(-60, 0), 1).Ease(Ease.Linear);
        Step(1, 0.25);
        Assert.Equal(-52.5f, X, 3);
        Step(4, 0.25);
        Assert.Equal((-60f, 2f), (X, _node.Scale.X));
        Assert.Equal(["scaled"], Log);
    }

    [Fact]
    public void AnEndlessSequenceMakesWayForGoodAndADelayedTweenOnlyWhenItsTimeComes()
    {
        var pulse = new Sequence().Append(_node.ScaleTo(2, 0.1f)).Append(_node.ScaleTo(1, 0.1f)).Repeat(-1);
        var sway = new Sequence().Append(_node.MoveLocalXTo(5, 0.1f)).Join(_node.ScaleTo(9, 0.1f)).Repeat(-1);
        Step(1, 0.05);
        // Pulse does nothing but scale, so it ends once sway takes the scale. Sway later loses its
        // scale to the delayed tween but stays active, because it still moves X.
        Assert.False(pulse.Active);
        _node.ScaleTo(3, 0.1f).After(0.2f);
        Step(1, 0.1);
        Assert.True(_node.Scale.X > 4);
        Step(5, 0.1);
        Assert.Equal((3f, true), (_node.Scale.X, sway.Active));
    }

    [Fact]
    public void WhatIsInterruptedWhileItSwingsComesToRest()
    {
        _node.PunchScale(new(0.5f), 1);
        Step(1, 0.05);
        Assert.NotEqual(1, _node.Scale.X);
        // The first punch would swing for a second in all. The new one must end it and still
        // settle at 1, not at the swung scale it found.
        _node.PunchScale(new(0.5f), 0.2f);
        Step(1, 0.05);
        Assert.NotEqual(1, _node.Scale.X);
        Step(3, 0.1);
        Assert.Equal(1, _node.Scale.X, 4);
    }

    [Fact]
    public void AwaitingEndsHoweverTheTweenEnds()
    {
        var killed = Follow(_node.MoveLocalTo(new(1, 0, 0), 9).Done);
        Stage.Tweens.Kill(_node);
        Assert.True(killed.IsCompletedSuccessfully);

        using var source = new CancellationTokenSource();
        var tween = _node.MoveLocalTo(new(1, 0, 0), 9);
        var cancelled = Follow(tween.Wait(source.Token));
        source.Cancel();
        Assert.Equal((true, false), (cancelled.IsCanceled, tween.Active));

        var orphan = _node.MoveLocalTo(new(1, 0, 0), 9);
        var held = _node.ScaleTo(2, 9);
        // A paused tween gets no time, so its Done can only end here because the node is
        // destroyed.
        held.Paused = true;
        var followed = Task.WhenAll(Follow(orphan.Done), Follow(held.Done));
        _node.DestroyNow();
        Step();
        Assert.True(followed.IsCompletedSuccessfully);

        static async Task Follow(Task task) => await task;
    }

    [Fact]
    public void AnEndlessLoopGoesOnAndAPathIsWalkedEvenly()
    {
        var loop = _node.ScaleTo(2, 0.1f).Repeat(-1, yoyo: true);
        Step(100, 0.05);
        Assert.True(loop.Active);

        var path = new SmoothPath(Vector3.Zero, [new(100, 100, 0), new(200, 0, 0)]);
        var steps = Enumerable.Range(0, 20).Select(i => Vector3.Distance(path.At(i / 20f), path.At((i + 1) / 20f))).ToArray();
        // Equal steps of the parameter must cover nearly equal distances, the longest less than a
        // tenth above the shortest.
        Assert.True(steps.Max() < steps.Min() * 1.1f);
        Assert.Equal(new(200, 0, 0), path.At(1));
    }

    [Theory]
    [InlineData("Linear"), InlineData("OutQuad"), InlineData("InOutSine"), InlineData("OutBack"), InlineData("InBack"), InlineData("OutElastic"), InlineData("OutBounce"), InlineData("InOutQuint")]
    public void EveryEaseBeginsAtNothingAndEndsAtAll(string name)
    {
        var ease = Ease.Named(name)!;
        Assert.Equal(0, ease(0), 3);
        Assert.Equal(1, ease(1), 3);
    }
}
