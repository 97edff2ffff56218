/*
 * Steps a stage by hand and compares a skeleton's bone follower and a particle emitter with values
 * worked out from their settings. The figure is read from the template text below, so its numbers
 * decide the expected places. The checks look at the state right after a step, so the number and
 * length of the steps belong to the expectation.
 */
using System.Numerics;
using System.Text;
using SkiaSharp;

namespace Anvil.Tests;

public class EffectTests : StageTest
{
    const string Figure = """
        <Node at="100,0">
          <skeleton idle="sway">
            <bone name="body" at="0,10" angle="90"><bone name="head" at="50,0"/></bone>
            <clip name="sway"><keys node="body" at="0 0,10; 1 0,30 Linear"/></clip>
            <clip name="jump"><keys node="body" angle="0 0; 0.5 180 Linear"/></clip>
          </skeleton>
          <Node name="hat"><boneFollower skeleton="/" bone="head"/></Node>
        </Node>
        """;

    [Fact]
    public void ASkeletonTellsEachEndAndCarriesWhatFollowsItsBones()
    {
        Stage.Assets.Read = _ => Encoding.UTF8.GetBytes(Figure);
        var figure = Stage.Assets.Template("Figure").Clone(Stage.Root);
        var skeleton = figure.Get<Skeleton>()!;
        var hat = figure.Find("hat")!;
        // The body stands at 100,10 and is turned by 90 degrees, so the head's 50,0 points
        // upwards: 100,60.
        Near(new(100, 60), hat);
        Step(seconds: 0.25);
        // A quarter of the way from 10 to 30 puts the body at 15, and the head at 65.
        Near(new(100, 65), hat);

        skeleton.Completed += name =>
        {
            Log.Add(name);
            if (name == "jump") skeleton.Play("sway", loop: true);
        };
        Assert.True(skeleton.Play("jump"));
        Step(2, 0.26);
        // Two steps of 0.26 pass the jump's 0.5 seconds; the handler has begun sway from its
        // start, so the body is back at height 10 and angle 90.
        Near(new(100, 60), hat);
        Step(4, 0.26);
        Assert.Equal(["jump", "sway"], Log);
        Assert.False(skeleton.Play("fly"));
        Assert.Equal("sway", skeleton.Current!.Name);

        static void Near(Vector2 expected, Node node) =>
            Assert.True(Vector2.Distance(expected, new(node.Position.X, node.Position.Y)) < 0.1f, $"{node.Position}");
    }

    [Fact]
    public void ParticlesComeGoAndStayBehindWithoutNewMemory()
    {
        using var surface = SKSurface.Create(new SKImageInfo(108, 192));
        var node = new Node("burst", Stage.Root);
        var particles = node.Add(new Particles
        {
            Picture = Picture.Missing("spark"), Burst = 40, Rate = 100, Duration = 0.5f, Life = new(0.3f), Speed = Vector2.Zero, StaysBehind = true,
            Diameter = new(200), Colors = [Color.White],
        });
        Show(surface);
        // The burst gives 40, and one frame at 100 a second gives 1.67, of which one whole
        // particle is out.
        Assert.Equal(41, particles.Count);
        node.Position = new(3000, 0, 0);
        Stage.Draw(surface);
        using (var pixels = surface.PeekPixels()) Assert.NotEqual(SKColors.Black, pixels.GetPixelColor(54, 96));

        for (var i = 0; i < 25; i++) Show(surface);
        // After 26 frames the burst's 0.3 seconds are over but the emission's 0.5 are not: about
        // 100 * 0.3 = 30 are alive.
        Assert.InRange(particles.Count, 25, 35);
        particles.StopEmitting();
        Step(20);
        Assert.False(particles.IsPlaying);

        particles.Play();
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 20; i++) Show(surface);
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 20 * 200);
    }
}
