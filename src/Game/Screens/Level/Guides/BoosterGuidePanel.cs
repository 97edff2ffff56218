using Anvil;
using WrynFramework;

namespace MainGame;

/// <summary>Lifts a booster's button and the tray above all else, and points at the button, until it closes.</summary>
public abstract class BoosterGuidePanel : AbstractPanel
{
    const int HighlightSortingOrder = 1100;

    [Bind] readonly Follow Hand = null!;

    readonly List<Component> _added = [];

    /// <param name="canTouchTray">Whether the tiles in the tray still answer.</param>
    protected void Highlight(Node button, Node tray, bool canTouchTray)
    {
        foreach (var node in new[] { button, tray })
        {
            _added.Add(node.Add(new FixCanvas { skip = true }));
            _added.Add(node.Add(new Canvas { OwnOrder = true, Order = HighlightSortingOrder, CatchesPointer = canTouchTray || node == button }));
        }
        Hand.Target = button;
        // From the side that has room.
        if (button.Position.X > Stage.Size.X / 4) Hand.Node.Scale = new(-1, 1, 1);
    }

    protected override void OnClose()
    {
        base.OnClose();
        foreach (var component in _added) component.Destroy();
        _added.Clear();
    }
}
