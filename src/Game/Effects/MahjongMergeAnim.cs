using System.Numerics;
using Anvil;

namespace MainGame;

/// <summary>Brings two tiles of the tray together, lets them vanish and gives them back to their pool. Made for one pair.</summary>
public sealed class MahjongMergeAnim : Component
{
    /// <param name="order">The sorting order of the layer on which the tiles meet.</param>
    /// <param name="met">Gets the place in the world when they touch.</param>
    /// <param name="comboCallback">Called right after.</param>
    public async Task PlayMergeAnim(
        MahjongItem item1, MahjongItem item2, int order, MergeStyle style, Action<Vector3>? met, Action? comboCallback)
    {
        Node.Position = (item1.Node.Position + item2.Node.Position) / 2;
        var (left, right) = item1.Node.Position.X <= item2.Node.Position.X ? (item1, item2) : (item2, item1);
        try
        {
            Take(left, order);
            Take(right, order);
            await left.ShowTurn();
            await right.ShowTurn();
            if (!Holds(left, right)) return;
            left.ShowMergeState();
            right.ShowMergeState();
            await (style == MergeStyle.Pair ? Meet(left, right) : MeetAsLastPair(left, right, style));
            if (!Holds(left, right)) return;

            met?.Invoke(Node.Position);
            AudioHelper.S.PlaySoundShoot(GetSkinMergeSound());
            left.PlayMergeHideAnim();
            right.PlayMergeHideAnim();
            comboCallback?.Invoke();
            await Wait.Seconds(0.15, Node.Destroyed);
        }
        finally
        {
            if (Holds(left)) left.DoDestroy();
            if (Holds(right)) right.DoDestroy();
            Node.Destroy();
        }
    }

    static string GetSkinMergeSound() => GameVersionMgr.S.GetMahjongSkinGroup() switch
    {
        1 => "sound_clear_diamond",
        3 => "sound_clear_marble",
        4 => "sound_clear_wood",
        _ => "mahjong_match_2",
    };

    void Take(MahjongItem item, int order)
    {
        item.KillAllAnim();
        item.CatchesPointer = false;
        item.Node.SetParent(Node);
        item.UpdateMoveOrder(order);
    }

    /// <summary>A board that was cleared has taken its tiles back, and they may lie on the next one.</summary>
    bool Holds(params ReadOnlySpan<MahjongItem> items)
    {
        foreach (var item in items)
            if (!item.Node.Alive || item.Node.Parent != Node) return false;
        return true;
    }

    static Task Meet(MahjongItem left, MahjongItem right)
    {
        if (GameVersionMgr.S.GetMergeV3Group() == 1) return right.PlayMergeMoveAnimToTarget(left.Node.LocalPosition);
        var center = (left.Node.LocalPosition + right.Node.LocalPosition) / 2;
        return Task.WhenAll(left.PlayMergeMoveAnim(left: true, center), right.PlayMergeMoveAnim(left: false, center));
    }

    static Task MeetAsLastPair(MahjongItem left, MahjongItem right, MergeStyle style)
    {
        left.ShowEndLight();
        right.ShowEndLight();
        var (jumper, runner) = (left.Node, right.Node);
        var place = jumper.LocalPosition;
        var jump = new Sequence();
        if (style == MergeStyle.LastPair)
            jump.Append(jumper.MoveLocalYTo(place.Y - 80, 0.067f).Ease(Ease.InQuad))
                .Append(jumper.MoveLocalYTo(place.Y + 188, 0.233f));
        else jump.Append(jumper.MoveLocalYTo(place.Y - 300, 0.233f));
        jump.Append(jumper.MoveLocalYTo(place.Y, 0.167f).Ease(Ease.InQuad))
            .Insert(style == MergeStyle.LastPair ? 0.067f : 0, jumper.TurnBy(new(0, 0, -360), 0.4f).Ease(Ease.InOutQuad));

        var scale = right.content.Scale;
        right.content.Scale = scale with { X = scale.X * 1.2f };
        var run = new Sequence().Wait(0.133f)
            .Append(runner.MoveLocalXTo(runner.LocalPosition.X + 140, 0.1f))
            .Append(runner.MoveLocalTo(place, 0.233f).Ease(t => 1 - Ease.Back(1.5f)(1 - t)))
            .Join(right.content.ScaleTo(scale, 0.233f));
        return Task.WhenAll(jump.Done, run.Done);
    }
}
