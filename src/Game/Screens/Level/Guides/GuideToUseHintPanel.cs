using Anvil;
using WrynFramework;

namespace MainGame;

/// <summary>Dims the screen but for the full tray and the undo button, until that is pressed.</summary>
[UIInfoConfig("GuideToUseHintPanel")]
public sealed class GuideToUseHintPanel : AbstractPanel
{
    const int HighlightSortingOrder = 1100;

    [Bind] readonly Node Hand = null!;

    readonly List<Component> _added = [];
    MyButton _undo = null!;

    /// <param name="args">The undo button, the tray, and what follows.</param>
    protected override void OnPanelOpen(object[] args)
    {
        base.OnPanelOpen(args);
        var (undo, tray) = ((Node)args[0], (Node)args[1]);
        RegisterCloseAction((Action)args[2]);
        foreach (var node in new[] { undo, tray })
        {
            _added.Add(node.Add(new FixCanvas { skip = true }));
            _added.Add(node.Add(new Canvas { OwnOrder = true, Order = HighlightSortingOrder, CatchesPointer = node == undo }));
        }
        Hand.Position = undo.Position;
        _undo = undo.Get<MyButton>()!;
        _undo.Clicked += CloseSelfPanel;
    }

    protected override void OnClose()
    {
        base.OnClose();
        _undo.Clicked -= CloseSelfPanel;
        foreach (var component in _added) component.Destroy();
    }
}
