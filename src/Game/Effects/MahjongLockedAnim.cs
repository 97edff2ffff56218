using System.Numerics;
using Anvil;

namespace MainGame;

/// <summary>Says in words why a tile can't be taken.</summary>
public sealed class MahjongLockedAnim : Component
{
    const float Rise = 50, Flight = 80, Margin = 50;

    public Group canvas = null!;
    public Label message = null!;

    public void PlayLockedAnim(string msg)
    {
        message.Text = msg;
        // As wide as its words, to hide as little of the board as can be.
        Node.Rect.Width = MathF.Min(Node.Rect.Width, message.PreferredSize.X + 2 * Margin);
        Node.LocalPosition += new Vector3(0, Rise, 0);
        Node.MoveLocalYTo(Node.LocalPosition.Y + Flight, 0.5f);
        canvas.FadeTo(0, 0.2f).After(1);
    }
}
