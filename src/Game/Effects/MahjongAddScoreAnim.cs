using System.Numerics;
using Anvil;

namespace MainGame;

/// <summary>The points of a pair, where it met. They fly away, or to whoever counts them.</summary>
public sealed class MahjongAddScoreAnim : Component
{
    const float Rise = 80;

    public Group canvas = null!;
    public Label score = null!;

    /// <param name="cmb">Colours the text.</param>
    /// <param name="onArrived">When somebody waits for the points they fly to the target.</param>
    public async Task PlayScoreAnim(int sc, int cmb, Vector3 target, Action? onArrived)
    {
        UpdateColor(cmb);
        score.Text = $"+{sc}";
        Node.Scale = Vector3.Zero;
        try
        {
            await Node.ScaleTo(1, 0.3f).Ease(Ease.OutBack).Wait(Node.Destroyed);
            var rise = Node.MoveLocalYTo(Node.LocalPosition.Y + Rise, 0.6f).Ease(Ease.OutCubic);
            if (onArrived is null) _ = canvas.FadeTo(0, 0.6f);
            await rise.Wait(Node.Destroyed);
            await Wait.Seconds(0.1, Node.Destroyed);
            if (onArrived is null) return;
            _ = Node.ScaleTo(0.5f, 0.2f);
            await Node.MoveTo(target, 0.2f).Ease(Ease.InBack).Wait(Node.Destroyed);
            onArrived();
        }
        finally
        {
            Node.Destroy();
        }
    }

    /// <summary>The higher the combo, the hotter the colour.</summary>
    void UpdateColor(int cmb)
    {
        (score.Color, score.OutlineColor) = cmb switch
        {
            >= 30 => (Color.White, Color.Parse("#570000")),
            >= 20 => (Color.Parse("#FFED30"), Color.Parse("#5C2C00")),
            >= 10 => (Color.Parse("#97FFF5"), Color.Parse("#0E2F5A")),
            _ => (Color.White, Color.Parse("#073507")),
        };
        score.Gradient = cmb >= 30 ? [Color.Parse("#FF9D65"), Color.Parse("#FFED89")] : [];
    }
}
