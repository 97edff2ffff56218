/*
 * Tests the Timer singleton by playing frames of chosen length and comparing the calls that came.
 * Call makes a callback that notes its name and repeat count, such as a1, and Take returns the
 * notes and empties them, so each check sees only what is new. Tests that depend on the date swap
 * DateHelper.Clock for a SetClock.
 */
namespace WrynFramework.Tests;

public sealed class TimerTests : StageTest
{
    sealed class SetClock : TimeProvider
    {
        /// <summary>
        /// A DateTime without a kind converts as local time, so this is noon wherever the test
        /// runs.
        /// </summary>
        public DateTimeOffset Now = new DateTime(2025, 3, 1, 12, 0, 0);
        public override DateTimeOffset GetUtcNow() => Now.ToUniversalTime();
    }

    readonly List<string> m_Calls = [];

    Run<int> Call(string name) => count => m_Calls.Add($"{name}{count}");

    string Take()
    {
        var calls = string.Join(' ', m_Calls);
        m_Calls.Clear();
        return calls;
    }

    public override void Dispose()
    {
        // The clock is static and would otherwise stay set for later tests.
        DateHelper.Clock = TimeProvider.System;
        base.Dispose();
    }

    [Fact]
    public void ACallComesInTheFirstFramePastItsTime()
    {
        var id = Timer.S.Post2Scale(Call("a"), 1);
        Step(4, 0.25);
        // Four frames of 0.25 make exactly 1 second. That isn't past the time yet, so nothing is
        // called.
        Assert.Equal("", Take());
        Step(4, 0.25);
        Assert.Equal("a1", Take());
        Assert.False(Timer.S.Cancel(id));
    }

    [Fact]
    public void GameTimeStandsStillAndRealTimeDoesNot()
    {
        Stage.Clock.Scale = 0;
        Timer.S.Post2Scale(Call("game"), 0.1f);
        Timer.S.Post2Really(Call("real"), 0.1f);
        Step(5);
        Assert.Equal("real1", Take());
    }

    [Theory]
    [InlineData(0)]
    [InlineData(-5)]
    public void WithoutDelayItRepeatsOnceAFrame(float delay)
    {
        Timer.S.Post2Really(Call("a"), delay, 3);
        var forever = Timer.S.Post2Really(Call("b"), delay, -1);
        Step(4);
        // OrderBy is stable, so calls with the same count keep the order in which they came.
        Assert.Equal("a1 b1 a2 b2 a3 b3 b4", string.Join(' ', Take().Split(' ').OrderBy(call => call[1])));
        Assert.True(Timer.S.Cancel(forever));
        Step();
        Assert.Equal("", Take());
    }

    [Fact]
    public void ACancelledCallIsKnownUntilItsTurnComes()
    {
        var late = Timer.S.Post2Really(Call("late"), 5);
        Timer.S.Post2Really(Call("first"), 1);
        Assert.True(Timer.S.Cancel(late));
        Step();
        // A cancelled entry stays in the timer, so cancelling it again still succeeds.
        Assert.True(Timer.S.Cancel(late));
        Step(seconds: 2);
        // After 2.1 seconds first has been called. That makes late the next in line, and being
        // cancelled it is dropped, although it was due only at 5.
        Assert.False(Timer.S.Cancel(late));
        Step(seconds: 9);
        Assert.Equal("first1", Take());
    }

    [Fact]
    public void CallsMayFailCancelThemselvesAndPostOthers()
    {
        // Declared before the lambda, which needs the ID to cancel itself.
        var self = 0;
        self = Timer.S.Post2Really(count =>
        {
            m_Calls.Add($"self{count}");
            if (count == 2) Timer.S.Cancel(self);
        }, 0, -1);
        Timer.S.Post2Really(count =>
        {
            if (count == 1) Timer.S.Post2Really(Call("posted"), 0);
            // Thrown on both turns: a call that fails is logged and still repeated.
            throw new InvalidOperationException("broken");
        }, 0, 2);
        Step(4);
        Assert.Equal("posted1 self1 self2", string.Join(' ', Take().Split(' ').Order()));
        Assert.Equal(["broken", "broken"], Texts);
    }

    /// <summary>
    /// -5 seconds is past and warns; -0.5 is cut to 0 and doesn't; 2.9 is cut to 2, so a frame of
    /// 2.1 seconds is enough.
    /// </summary>
    [Theory]
    [InlineData(-5, 0.1, true)]
    [InlineData(-0.5, 0.1, false)]
    [InlineData(2.9, 2.1, false)] // whole seconds only
    public void ADateIsADelayInWholeSeconds(double ahead, double frame, bool warns)
    {
        DateHelper.Clock = new SetClock();
        Timer.S.Post2Really(Call("a"), DateHelper.GetNow().AddSeconds(ahead));
        Step(seconds: frame);
        Assert.Equal("a1", Take());
        Assert.Equal(warns ? ["Timer Set Pass Time..."] : [], Texts);
    }

    [Fact]
    public void TheNextDayIsTold()
    {
        var clock = new SetClock();
        DateHelper.Clock = clock;
        // Makes the timer while the clock still shows the first day.
        _ = Timer.S;
        EnumEventSystem.S.Register(EngineEventID.OnDateUpdate, (_, _) => m_Calls.Add("day"));
        Step(2, 61);
        Assert.Equal("", Take());
        // Noon plus 12 hours is midnight, the start of the next day.
        clock.Now = clock.Now.AddHours(12);
        Step(seconds: 30);
        // The date isn't checked in each frame: 30 seconds later the change is still untold, and
        // the next 183 seconds tell it once.
        Assert.Equal("", Take());
        Step(3, 61);
        Assert.Equal("day", Take());
    }
}
