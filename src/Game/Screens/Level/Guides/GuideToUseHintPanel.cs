using WrynFramework;

namespace MainGame;

/// <summary>Dims the screen but for the full tray and the undo button, until that is pressed.</summary>
[UIInfoConfig("GuideToUseHintPanel")]
public sealed class GuideToUseHintPanel : BoosterGuidePanel
{
    MyButton _undo = null!;

    /// <param name="args">What follows, the undo button and the tray.</param>
    protected override void OnPanelOpen(object[] args)
    {
        base.OnPanelOpen(args);
        var undo = (PropItem)args[1];
        RegisterCloseAction((Action)args[0]);
        Highlight(undo.Node, ((GameCardHolder)args[2]).Node, canTouchTray: false);
        _undo = undo.Node.Get<MyButton>()!;
        _undo.Clicked += CloseSelfPanel;
    }

    protected override void OnClose()
    {
        base.OnClose();
        _undo.Clicked -= CloseSelfPanel;
    }
}
