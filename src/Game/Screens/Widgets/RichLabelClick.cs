/*
 * Makes sure at creation that the node has a raycast area, then looks up the link under each click
 * and hands it to the listener.
 */
using Anvil;
using WrynFramework;

namespace MainGame;

/// <summary>Tells which link of the node's text was tapped.</summary>
public sealed class RichLabelClick : Component, IPointerClick
{
    public Action<string>? mLinkClick;

    public void SetLinkClick(Action<string> listener) => mLinkClick = listener;

    protected override void OnCreate() => RaycastArea.Ensure(Node);

    public void PointerClick(PointerEvent pointer)
    {
        // Without a label, or a link at that point, the click is ignored.
        if (Node.Get<Label>()?.LinkAt(Node.ToLocal(pointer.Position)) is not { } link) return;
        Log.logGreen($"linkInfo.GetLinkID():{link}");
        mLinkClick?.Invoke(link);
    }
}
