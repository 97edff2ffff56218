using Anvil;
using WrynFramework;

namespace MainGame;

/// <summary>Shows a player with a tight tray the button that adds a slot. Play goes on below; the next tile in the tray ends it.</summary>
[UIInfoConfig("GuidePanel_Extra")]
public sealed class GuidePanel_Extra : BoosterGuidePanel
{
    /// <param name="args">The button and the tray.</param>
    protected override void OnPanelOpen(object[] args)
    {
        base.OnPanelOpen(args);
        Highlight((Node)args[0], (Node)args[1], canTouchTray: true);
        RegisterEvent(GameEvent.MahjongCollected, (_, _) => CloseSelfPanel());
    }
}
