/*
 * Plays the clips of a small screen written in XML and checks the nodes and the calls after exact
 * steps of time. Make serves the XML as the only asset and clones the template; joining the clone
 * to Stage.Root starts its animator. The calls in the clips reach the Reveal component on the
 * outermost node, whose log shows their order.
 */
using System.Text;

namespace Anvil.Tests;

public class AnimatorTests : StageTest
{
    public sealed class Reveal : Component
    {
        public List<string> Log { get; } = [];
        void Shown() => Log.Add("shown");
        void Ended() => Log.Add("ended");
    }

    /// <summary>
    /// The third test expects problems by line number within this text, so adding or moving lines
    /// here changes its result. The later call of "enter" stands first, while the log is expected
    /// in order of time. "spin" has no length and runs to its last key, 0.2.
    /// </summary>
    const string Screen = """
        <Reveal>
          <Node name="box" at="9,9">
            <animator>
              <clip name="enter" length="1">
                <keys scale="0 0; 0.5 2 Linear" active="0 true"/>
                <keys node="lamp" alpha="0.5 0; 1 1 Linear" color="0 #FF0000"/>
                <call time="1" method="Ended"/>
                <call time="0.5" method="Shown"/>
              </clip>
              <clip name="spin" loop="true"><keys angle="0 0; 0.2 360 Linear"/><call time="0.1" method="Shown"/></clip>
            </animator>
            <Image name="lamp"/>
          </Node>
        </Reveal>
        """;

    static AnimatorTests() => Templates.Register(typeof(AnimatorTests).Assembly);

    Node Make(string xml)
    {
        Stage.Assets.Read = path => path == "ui/Screen.xml" ? Encoding.UTF8.GetBytes(xml) : null;
        return Stage.Assets.Template("Screen").Clone();
    }

    [Fact]
    public void TheFirstClipPlaysAtEachEnablingAndCallsByName()
    {
        var screen = Make(Screen);
        var box = screen.Find("box")!;
        var log = screen.Get<Reveal>()!.Log;
        screen.SetParent(Stage.Root);
        // The first clip is applied as soon as the node is enabled, before any step.
        Assert.Equal(0, box.Scale.X);
        Step(seconds: 0.25);
        // Halfway to the key at 0.5, where the scale is 2.
        Assert.Equal(1, box.Scale.X);
        Assert.Equal(9, box.Rect.AnchoredPosition.X);
        Step(3, 0.25);
        Assert.Equal(["shown", "ended"], log);
        // Red comes from the colour key and full opacity from the separate alpha keys.
        Assert.Equal(new(1, 0, 0, 1), box.Find("lamp")!.Get<Image>()!.Color);

        // What has ended leaves the nodes alone.
        box.Scale = new(5);
        Step();
        Assert.Equal(5, box.Scale.X);
        box.Get<Animator>()!.Enabled = false;
        box.Get<Animator>()!.Enabled = true;
        Assert.Equal(0, box.Scale.X);
    }

    [Fact]
    public void AClipChosenBeforeActivationPlaysAndLoopsWithoutLosingCalls()
    {
        var screen = Make(Screen);
        var animator = screen.Find("box")!.Get<Animator>()!;
        Assert.True(animator.Play("spin"));
        screen.SetParent(Stage.Root);
        Step(seconds: 0.25);
        // 0.25 is one round of 0.2 and 0.05 of the next: a quarter of 360 degrees.
        Assert.Equal(90, animator.Node.Angle, 0.01f);
        Step(seconds: 0.3);
        // By 0.55 the call has come due at 0.1, 0.3 and 0.5. The last two fall within one step,
        // and neither may be lost.
        Assert.Equal(["shown", "shown", "shown"], screen.Get<Reveal>()!.Log);
        animator.Sample("enter", 0.25f);
        Step(5);
        // Sampling applies one moment of "enter" but doesn't set it running: five steps later the
        // scale is still 1.
        Assert.Equal(1, animator.Node.Scale.X);
        Assert.False(animator.Play("none"));
    }

    [Fact]
    public void WhatAClipCantReachIsNamedWithItsLine()
    {
        Make(Screen);
        var wrong = Screen.Replace("node=\"lamp\"", "node=\"lump\"").Replace("\"Ended\"", "\"Finished\"").Replace("2 Linear", "2 Liner");
        Stage.Assets.Read = _ => Encoding.UTF8.GetBytes(wrong);
        var lines = Templates.Check(Stage.Assets, ["Screen"]).Select(problem => problem.Split(':')[1]);
        Assert.Equal(["5", "6", "6", "7"], lines);
    }
}
