using System.Numerics;
using Anvil;

namespace MainGame;

/// <summary>The points of a pair, where it met. They fly away, or to whoever counts them.</summary>
public sealed class MahjongAddScoreAnim : Component
{
    const float Rise = 80;

    public Group canvas = null!;
    public Label score = null!;

    /// <summary>The points rise and fade.</summary>
    /// <param name="cmb">Colours the text.</param>
    public Task PlayScoreAnim(int sc, int cmb) => Play(sc, cmb, async rise =>
    {
        _ = canvas.FadeTo(0, 0.6f);
        await rise.Wait(Node.Destroyed);
    });

    /// <summary>The points rise and fly to whoever counts them.</summary>
    public Task PlayScoreAnimFlyToBar(int sc, int cmb, Node target, Action onArrived) => Play(sc, cmb, async rise =>
    {
        await rise.Wait(Node.Destroyed);
        await Wait.Seconds(0.1, Node.Destroyed);
        _ = Node.ScaleTo(0.5f, 0.2f);
        await Node.MoveTo(target, 0.2f).Ease(Ease.InBack).Wait(Node.Destroyed);
        onArrived();
    });

    async Task Play(int sc, int cmb, Func<Tween, Task> leave)
    {
        UpdateColor(cmb);
        score.Text = $"+{sc}";
        Node.Scale = Vector3.Zero;
        try
        {
            await Node.ScaleTo(1, 0.3f).Ease(Ease.OutBack).Wait(Node.Destroyed);
            await leave(Node.MoveLocalYTo(Node.LocalPosition.Y + Rise, 0.6f).Ease(Ease.OutCubic));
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
