/*
 * Tests how effects are shown, timed, pooled and released. The constructor writes small templates,
 * clones the UI root and lists the bundle, so that EffectMgr.S can load "star" by name. Tests then
 * show an effect, let steps pass, and look at its state, its parent and m_Ends, which counts the
 * end callbacks.
 */
using System.Numerics;
using Anvil;

namespace WrynFramework.Tests;

public sealed class EffectMgrTests : PlayerTest
{
    static readonly Vector3 Place = new(100, 200, 0);

    int m_Ends;

    public EffectMgrTests()
    {
        // The types are registered before the clone, because the templates use framework types
        // such as UIRoot as element names.
        Templates.Register(typeof(EffectMgr).Assembly);
        Files["ui/star.xml"] = "<Node><Particles name='dust' layer='3'/></Node>";
        Files["ui/UIParticlePanel.xml"] = "<UIParticlePanel anchor='stretch'/>";
        Files["ui/UIRoot.xml"] = "<UIRoot anchor='stretch' panelRoot='panels' hideRoot='asleep' effectRoot='panels'><Node name='asleep' active='false'/><Node name='panels' anchor='stretch'/></UIRoot>";
        Stage.Assets.Template("UIRoot").Clone(Root);
        AddBundle("ui", ("star.xml", []), ("uiparticlepanel.xml", []));
    }

    void End() => m_Ends++;

    /// <summary>
    /// The layer and order are read from the particles below the effect. Layer 5 is expected
    /// although the template says 3, so showing an effect must reach its children as well.
    /// </summary>
    static (Vector3, float, int, int?) State(Node effect)
    {
        var dust = effect.Find("dust")!;
        return (effect.Position, effect.Scale.X, dust.Layer, dust.Get<Particles>()!.Order);
    }

    [Fact]
    public void AnEffectStaysForItsGameTime()
    {
        var parent = new Node("parent", Root) { Scale = new(2) };
        var star = EffectMgr.S.ShowUIEffectInPanel("star", Place, 1, parent, 1050, End)!;
        Assert.Equal((parent, "star"), (star.Parent, star.Name));
        Assert.Equal((Place, 1, 5, 1050), State(star));

        // The second of a name outlives the first, and one whose parent goes still ends in its time.
        Step(5);
        var second = EffectMgr.S.ShowUIEffectInPanel("star", Place, 1, new Node("gone", Root), 1, End)!;
        second.Parent!.Destroy();
        // With the clock's scale at 0 game time stands still, so twenty steps use up none of the
        // effect's time.
        Stage.Clock.Scale = 0;
        Step(20);
        Assert.Equal((true, 0), (star.Alive, m_Ends));
        Stage.Clock.Scale = 1;
        // The first star has now had 5 + 7 steps of game time and is over, while the second has
        // had 7 and needs the next 6.
        Step(7);
        Assert.Equal((false, 1), (star.Alive, m_Ends));
        Step(6);
        Assert.Equal(2, m_Ends);
        Step();
        Assert.Null(ResMgr.S.GetRes("star"));
    }

    [Fact]
    public void APooledEffectIsUsedAgain()
    {
        EffectMgr.S.AddEffectPool("star", 5, 2);
        // A time of 0 sets no end, so after thirty steps the effect is still there to be recycled
        // by hand.
        var star = EffectMgr.S.ShowUIEffectInPanel("star", Place, 0, Root, 1)!;
        Step(30);
        Assert.True(EffectMgr.S.RecycleEffect(star));
        Assert.Same(star, EffectMgr.S.AllocateEffectObj("star"));
    }

    [Fact]
    public void WithoutAParentItGoesAboveAllPanels()
    {
        var star = EffectMgr.S.ShowUIEffect("star", Place, 1, 20)!;
        Step(3);
        Assert.IsType<UIParticlePanel>(star.Parent!.Components.OfType<AbstractPanel>().Single());
        // The panel adds 1000 to the asked order of 20.
        Assert.Equal((Place, 1, 5, 1020), State(star));
        Assert.Same(star.Parent, EffectMgr.S.ShowUIEffectInPanel("star", Place, 1, null, 7)!.Parent);
    }

    [Fact]
    public void AMissingEffectShowsNothingAndEndsAllTheSame()
    {
        // The caller gets null at once, but the end callback still comes when the time is up, so
        // code that waits for it isn't stuck.
        Assert.Null(EffectMgr.S.ShowUIEffectInPanel("lost", Place, 0.5f, Root, 1, End));
        Step(6);
        Assert.Equal(1, m_Ends);
        Assert.False(EffectMgr.S.RecycleEffect(null));
    }
}
