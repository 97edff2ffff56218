using WrynFramework;

namespace MainGame;

/// <summary>The same offer for players whose rewards fly: it is there at once, and its button soon begins to pulse.</summary>
[UIInfoConfig("PropPanel_NewAnim")]
public sealed class PropPanel_NewAnim : PropPanel
{
    const float IdleDelay = 1;

    protected override void OnPanelOpen(object[] args)
    {
        showAnim = false;
        base.OnPanelOpen(args);
        this.CallWithDelay(IdleDelay, Collect.TryAddButtonIdle);
    }
}
