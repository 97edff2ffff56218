using Anvil;

namespace WrynFramework;

/// <summary>Plain text over everything else, for developers' tools.</summary>
static class OnScreenText
{
    public static Label Add(Node owner, Color color)
    {
        var node = new Node("OnScreenText", owner);
        node.Rect.Size = Stage.Size;
        node.Add(new Canvas { OwnOrder = true, Order = short.MaxValue });
        return node.Add(new Label
        {
            FontSize = 24, Weight = 400, Color = color, Align = TextAlign.Start, VerticalAlign = TextAlign.Start, Tags = false,
        });
    }
}
