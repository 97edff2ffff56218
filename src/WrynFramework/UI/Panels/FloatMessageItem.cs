using System.Numerics;
using Anvil;

namespace WrynFramework;

/// <summary>The board on which a passing message stands. It is as wide as its text; once grown in height it stays so for later ones.</summary>
public sealed class FloatMessageItem : Component
{
    float m_StartTextHeight, m_BgStartHeight, m_Padding;

    public MyRichLabel text { get; set; } = null!;
    public Image bg { get; set; } = null!;

    public void SetFloatMsg(FloatMsg? msg)
    {
        if (msg is null) return;
        text.Text = msg.message;
        var board = bg.Node.Rect;
        board.Width = text.PreferredSize.X + m_Padding;
        var spare = text.GetPreHeight() - m_StartTextHeight;
        if (spare > 0) board.Height = m_BgStartHeight + spare;
    }

    protected override void OnCreate()
    {
        Vector2 textSize = text.Node.Rect.Size, bgSize = bg.Node.Rect.Size;
        (m_StartTextHeight, m_BgStartHeight, m_Padding) = (textSize.Y, bgSize.Y, bgSize.X - textSize.X);
    }
}
