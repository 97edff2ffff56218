using Anvil;

namespace MainGame;

/// <summary>Says in words why a tile can't be taken.</summary>
public sealed class MahjongLockedAnim : Component
{
    const float Rise = 50, Flight = 80;

    public Group canvas = null!;
    public Label message = null!;

    public void PlayLockedAnim(string msg)
    {
        message.Text = msg;
        Node.LocalPosition += new System.Numerics.Vector3(0, Rise, 0);
        Node.MoveLocalYTo(Node.LocalPosition.Y + Flight, 0.5f);
        canvas.FadeTo(0, 0.2f).After(1);
    }
}
