using Anvil;

namespace WrynFramework;

public static class UICenterHelper
{
    /// <summary>Sets a picture and a text side by side in the middle of their parent.</summary>
    /// <param name="offset">The gap between them.</param>
    public static void CenterImageWithText(Image img, Label text, float offset)
    {
        var width = img.PreferredSize.X;
        var left = -(text.PreferredSize.X + width + offset) / 2;
        img.Node.SetLocalX(left + width / 2);
        text.Node.SetLocalX(left + width + offset);
    }
}
