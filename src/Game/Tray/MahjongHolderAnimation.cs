using System.Numerics;
using Anvil;
using WrynFramework;

namespace MainGame;

/// <summary>The curved ways between board and tray. The end of a flight may move while the tile is under way.</summary>
public static class MahjongHolderAnimation
{
    /// <summary>How long a landed tile still settles before it is a plain picture again.</summary>
    const int SettleMilliseconds = 200;

    /// <summary>How far the middle of a flying tile should stay below the screen's edge.</summary>
    const float RoomAbove = 150;

    /// <summary>A quarter of the curve in a fifth of the time, half of it in three fifths, and the rest.</summary>
    static readonly Func<float, float> QuickAtBothEnds = t => t switch
    {
        < 0.2f => t * 1.25f,
        > 0.8f => 1 - (1 - t) * 1.25f,
        _ => 0.25f + (t - 0.2f) * (0.5f / 0.6f),
    };

    public static Tween PlayFlyAnim(Node target, Func<Vector3> end, float duration) => Fly(target, end, duration, Arc).Ease(Ease.Linear);

    /// <summary>Leans to the left on its way and grows until shortly before it lands.</summary>
    public static Task PlayFlyAnimGroupA(Node target, Func<Vector3> end, float duration, float targetScale)
    {
        var scale = target.Scale;
        new Sequence()
            .Append(target.ScaleTo(scale * 1.1f, 0.5f * duration).Ease(Ease.OutSine))
            .Append(target.ScaleTo(scale * 1.6f, 0.2f * duration))
            .Append(target.ScaleTo(targetScale, 0.3f * duration).Ease(Ease.InQuad));
        return Fly(target, end, duration, Lean).Ease(Ease.Linear).Done;
    }

    /// <summary>Jumps off the board, sails over and drops into its slot.</summary>
    public static async Task PlayFlyAnimGroupB(Node target, Func<Vector3> end, float duration, float targetScale, GameCardUIStyle skin)
    {
        skin.ShowBonework();
        skin.skeletonGraphic?.Play("fly");
        var scale = target.Scale;
        _ = new Sequence()
            .Append(target.ScaleTo(scale * 1.5f, 0.2f * duration))
            .Append(target.ScaleTo(scale, 0.6f * duration).Ease(Ease.Linear))
            .Append(target.ScaleTo(targetScale, 0.2f * duration).Ease(Ease.InQuad));
        await Fly(target, end, duration, Arc).Ease(QuickAtBothEnds);
        skin.skeletonGraphic?.Play("loop", loop: true);
        DelayShowImage(skin, SettleMilliseconds);
    }

    public static void DelayShowImage(GameCardUIStyle skin, int milliseconds) => Moves.Call(milliseconds / 1000f, skin.ShowImage).With(skin);

    static Tween Fly(Node target, Func<Vector3> end, float duration, Func<Vector3, Vector3, float, Vector3> curve) => new(target, duration, () =>
    {
        var start = target.Position;
        return t => target.Position = curve(start, end(), t);
    });

    /// <summary>Rises above the start and comes down on the end.</summary>
    static Vector3 Arc(Vector3 start, Vector3 end, float t)
    {
        var way = end - start;
        var height = MathF.Max(150, MathF.Abs(way.X) * 0.15f + MathF.Abs(way.Y) * 0.5f + 80);
        // In a wide window the board reaches up to the edge: who starts there rises no higher than there is room.
        height = MathF.Min(height, 3.5f * MathF.Max(0, Stage.Size.Y / 2 - RoomAbove - start.Y));
        return BezierHelper.Calculate3OrderPoint(t, start, start + new Vector3(way.X * 0.25f, height, 0), end + new Vector3(way.X * -0.15f, height * 0.35f, 0), end);
    }

    static Vector3 Lean(Vector3 start, Vector3 end, float t)
    {
        var way = (end - start) with { Z = 0 };
        return BezierHelper.Calculate3OrderPoint(t, start, start + way * 0.3f + new Vector3(-100, 150, 0), start + way * 0.7f + new Vector3(-50, 75, 0), end);
    }
}
