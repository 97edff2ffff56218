/*
 * Shows lost points on a label that jumps up 50, glides up 80 more and fades after 1 s; the node
 * destroys itself at 2 s, when the fade is over.
 */
using System.Numerics;
using Anvil;

namespace MainGame;

/// <summary>Points that are lost.</summary>
public sealed class MahjongMinusScoreAnim : Component
{
    public Group canvas = null!;
    public Label score = null!;

    public async Task PlayScoreAnim(int sc)
    {
        score.Text = $"-{sc}";
        Node.LocalPosition += new Vector3(0, 50, 0);
        _ = Node.MoveLocalYTo(Node.LocalPosition.Y + 80, 0.5f);
        _ = canvas.FadeTo(0, 0.2f).After(1);
        AudioHelper.S.PlaySoundShoot("extra_score_remove");
        await Wait.Seconds(2);
        Node.Destroy();
    }
}
