using System.Numerics;
using System.Runtime.CompilerServices;
using Anvil;

namespace MainGame;

/// <summary>Brings two tiles of the tray together, lets them vanish and gives them back to their pool. Made for one pair; without two tiles it just goes.</summary>
public sealed class MahjongMergeAnim : Component
{
    /// <summary>Both swing out and meet in the middle.</summary>
    /// <param name="order">The sorting order of the layer on which the tiles meet.</param>
    /// <param name="comboCallback">Called right after they have touched.</param>
    /// <param name="callback">Gets the place in the world when they touch.</param>
    public Task PlayMergeAnim(MahjongItem? item1, MahjongItem? item2, int order, Action? comboCallback, Action<Vector3>? callback) =>
        Merge(item1, item2, order, comboCallback, callback, Meet);

    /// <summary>The last pair of a level: one hops up with a somersault while the other runs into its place.</summary>
    public Task PlayLastPairMergeAnim(MahjongItem? item1, MahjongItem? item2, int order, Action? comboCallback, Action<Vector3>? callback) =>
        Merge(item1, item2, order, comboCallback, callback, Hop);

    /// <summary>The same with a dip instead of a hop.</summary>
    public Task PlayLastPairMergeDownAnim(MahjongItem? item1, MahjongItem? item2, int order, Action? comboCallback, Action<Vector3>? callback) =>
        Merge(item1, item2, order, comboCallback, callback, Dip);

    async Task Merge(
        MahjongItem? item1, MahjongItem? item2, int order, Action? comboCallback, Action<Vector3>? callback, Func<MahjongItem, MahjongItem, Task> meet,
        [CallerMemberName] string name = "")
    {
        if (item1 is null || item2 is null)
        {
            Journal.Error($"[MahjongMergeAnim] {name} - item is null, item1:{item1}, item2:{item2}");
            Node.Destroy();
            return;
        }
        InitPosition(item1, item2);
        var (left, right) = InitMahjong(item1, item2, order);
        try
        {
            await left.ShowTurn();
            await right.ShowTurn();
            if (!Holds(left, right)) return;
            left.ShowMergeState();
            right.ShowMergeState();
            await meet(left, right);
            if (!Holds(left, right)) return;

            callback?.Invoke(Node.Position);
            AudioHelper.S.PlaySoundShoot(GetSkinMergeSound());
            var center = (left.Node.LocalPosition + right.Node.LocalPosition) / 2;
            left.PlayMergeHideAnim(center);
            right.PlayMergeHideAnim(center);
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

    /// <summary>Goes to the middle between the two.</summary>
    public void InitPosition(MahjongItem item1, MahjongItem item2) => Node.Position = (item1.Node.Position + item2.Node.Position) / 2;

    /// <summary>Takes both in, and says which one is the left.</summary>
    public (MahjongItem Left, MahjongItem Right) InitMahjong(MahjongItem item1, MahjongItem item2, int order)
    {
        var (left, right) = item1.Node.Position.X <= item2.Node.Position.X ? (item1, item2) : (item2, item1);
        Take(left, order);
        Take(right, order);
        return (left, right);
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

    static Task Hop(MahjongItem left, MahjongItem right)
    {
        var place = left.Node.LocalPosition.Y;
        var hop = new Sequence()
            .Append(left.Node.MoveLocalYTo(place - 80, 0.067f).Ease(Ease.InQuad))
            .Append(left.Node.MoveLocalYTo(place + 188, 0.233f));
        return MeetInLeftPlace(left, right, hop, turnAt: 0.067f);
    }

    static Task Dip(MahjongItem left, MahjongItem right) =>
        MeetInLeftPlace(left, right, new Sequence().Append(left.Node.MoveLocalYTo(left.Node.LocalPosition.Y - 300, 0.233f)), turnAt: 0);

    /// <param name="jump">Takes the left tile away from its place, to which it then falls back.</param>
    static Task MeetInLeftPlace(MahjongItem left, MahjongItem right, Sequence jump, float turnAt)
    {
        left.ShowEndLight();
        right.ShowEndLight();
        var (place, scale) = (left.Node.LocalPosition, right.content.Scale);
        jump.Append(left.Node.MoveLocalYTo(place.Y, 0.167f).Ease(Ease.InQuad))
            .Insert(turnAt, left.Node.TurnBy(new(0, 0, -360), 0.4f).Ease(Ease.InOutQuad));
        right.content.Scale = scale with { X = scale.X * 1.2f };
        var run = new Sequence().Wait(0.133f)
            .Append(right.Node.MoveLocalXTo(right.Node.LocalPosition.X + 140, 0.1f))
            .Append(right.Node.MoveLocalTo(place, 0.233f).Ease(t => 1 - Ease.Back(1.5f)(1 - t)))
            .Join(right.content.ScaleTo(scale, 0.233f));
        return Task.WhenAll(jump.Done, run.Done);
    }
}
