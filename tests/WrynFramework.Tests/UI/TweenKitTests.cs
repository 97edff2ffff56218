/*
 * Checks the animation helpers for nodes, groups and labels by stepping the stage to chosen
 * moments and reading the values there. Nearly all of them work on the one node made in the
 * constructor. Many tests step a little beyond the nominal time, so that an end value or a
 * callback doesn't hang on rounding.
 */
using System.Numerics;
using Anvil;

namespace WrynFramework.Tests.UI;

public sealed class TweenKitTests : StageTest
{
    readonly Node m_Node;

    public TweenKitTests() => m_Node = new("node", Root);

    [Fact]
    public void APopEndsAtTheSizeItBeganWith()
    {
        m_Node.Scale = new(1.2f);
        // The factor applies to the node's own scale: 1.2 * 1.5 = 1.8 near the peak, read at 0.45
        // s.
        m_Node.DoScalePop(1.5f, 1);
        Step(50, 0.009);
        Assert.InRange(m_Node.Scale.X, 1.75f, 1.85f);
        Step(60, 0.01);
        Assert.Equal(1.2f, m_Node.Scale.X, 0.001f);
    }

    [Fact]
    public void ADialogGoesOutWithItsCallbackAndNoTween()
    {
        var group = m_Node.Add<Group>();
        var calls = 0;
        Assert.NotNull(m_Node.DoPopAnim(true, 0.3f, () => calls++));
        Assert.Equal(0.6f, m_Node.Scale.X);
        Step(4);
        Assert.Equal((1f, 1), (m_Node.Scale.X, calls));
        // Closing returns null instead of a tween, so a caller has to rely on the callback, which
        // still runs.
        Assert.Null(m_Node.DoPopAnim(false, 0.3f, () => calls++));
        Step(4);
        Assert.Equal((0.6f, 0f, 2), (m_Node.Scale.X, group.Alpha, calls));
    }

    [Fact]
    public void WhatBouncesInCanBeUsedWhenItIsThere()
    {
        var calls = new List<string>();
        var group = m_Node.Add<Group>();
        m_Node.LocalPosition = new(0, 100, 0);
        m_Node.DoBounceInFromBelow(300, 1, true, () => calls.Add("start"), () => calls.Add("there"), () => calls.Add("done"));
        // The start is set at once: 100 - 300 = -200, invisible and not usable.
        Assert.Equal((-200f, 0f, false), (m_Node.LocalPosition.Y, group.Alpha, group.Interactable));
        Step(6);
        // Fully visible comes before usable, which waits for the arrival.
        Assert.Equal((1f, false), (group.Alpha, group.Interactable));
        Step(6);
        Assert.Equal((100f, true), (m_Node.LocalPosition.Y, group.Interactable));
        Assert.Equal(["start", "there", "done"], calls);
    }

    [Theory]
    [InlineData(0, 100)]
    [InlineData(100, 0)]
    public void APathBendsUpwardsWhicheverWayItGoes(float from, float to)
    {
        m_Node.DoPathMove(new(from, 0, 0), new(to, 0, 0), 1, 0, 0.5f).Ease(Ease.Linear);
        Step(5);
        // The bend is half the distance, 50, and points up both ways; an offset taken from the
        // direction of travel would dip on the way back.
        Assert.Equal(0, Vector3.Distance(new(50, 50, 0), m_Node.Position), 0.5f);
        Step(6);
        Assert.Equal(to, m_Node.Position.X, 0.01f);
    }

    [Fact]
    public void ABezierMoveGetsFasterFromStepToStep()
    {
        var move = m_Node.DoBezierMove(Vector3.Zero, new(100, 100, 0), segment: 4, delay: 0, time: 1, delta: 0.05f);
        // Four segments of 1 / 4 s, each 0.05 s shorter than the last: 0.25 + 0.2 + 0.15 + 0.1 =
        // 0.7.
        Assert.Equal(0.7f, move.Duration, 0.001f);
        Step(8);
        Assert.Equal(new(100, 100, 0), m_Node.Position);
    }

    [Fact]
    public void ATimerCallsOnWhileTheGameStandsStillUntilItsOwnerGoes()
    {
        Stage.Clock.Scale = 0;
        var calls = 0;
        // One call comes at once and two more at 0.5 s and 1 s, although the clock's scale is 0.
        // The count of -1 sets no end, so destroying the owner is what stops it.
        TweenKitHelper.AddTimer(-1, 0.5f, () => calls++, m_Node, isImmeExecute: true);
        Step(11);
        Assert.Equal(3, calls);
        m_Node.DestroyNow();
        Step(11);
        Assert.Equal(3, calls);
    }

    [Fact]
    public void TextsAppearLetterByLetterAndNumbersCount()
    {
        var label = m_Node.Add<MyRichLabel>();
        label.DoText("four", 0.1f)!.Ease(Ease.Linear);
        // At 0.1 s a letter, two steps show two letters.
        Step(2);
        Assert.Equal("fo", label.Text);
        // The unfinished text tween would otherwise go on writing to the label that DoNum now
        // uses.
        Stage.Tweens.Kill(label);
        label.DoNum(10, -10, null, 0.3f);
        Step(4);
        Assert.Equal("-10", label.Text);
        Assert.Null(label.DoText("", 1));
    }
}
