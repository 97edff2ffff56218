using System.Numerics;
using Anvil;
using WrynFramework;

namespace MainGame;

/// <summary>What the player sees and feels when tiles merge, and when a tile is tapped that can't be taken.</summary>
public sealed class GameBoardAnim : Component
{
    /// <summary>The lessons in words end here.</summary>
    const int ToastMaxLevel = 9;

    /// <summary>Tiles merge on this layer.</summary>
    public Node animLayer1 = null!;
    /// <summary>Bursts, points and words lie above them.</summary>
    public Node animLayer2 = null!;
    public MahjongMergeAnim margeAnim = null!;
    public MahjongAddScoreAnim addScoreAnim = null!;
    public MahjongLockedAnim lockedAnim = null!;

    string _burst = "";
    MahjongItem? _lastLockAnimItem;
    MahjongLockedAnim? _lockedAnim;

    /// <summary>Chooses the burst for the tiles' skin; called for each new game.</summary>
    public void RefreshMergeAnim()
    {
        _burst = BurstName(GameVersionMgr.S.GetMergeV3Group());
        if (!SceneNodePoolMgr.S.HasPool(_burst)) EffectMgr.S.AddEffectPool(_burst, max: 4, init: 1);
    }

    /// <summary>Merges a pair of the tray. Ends when both tiles are gone.</summary>
    public Task PlayMergeAnim(MahjongItem item1, MahjongItem item2, MergeScore score, Action? comboCallback)
    {
        var isStreakStar = item1.Tile.IsStreakStarCard && item2.Tile.IsStreakStarCard;
        return CreateMergeAnim().PlayMergeAnim(item1, item2, MergeOrder, comboCallback, place =>
        {
            // The level screen has bursts of its own for these.
            if (!GameVersionMgr.S.IsNewComboParticle() || score.Combo < 16 || score.Combo % 5 != 0)
            {
                if (isStreakStar) PlayStreakStarMergeEffect(place);
                else PlayEffect(_burst, place);
            }
            if (score.Combo % 5 == 0) VibrateHelper.ComboVibrate();
            else VibrateHelper.MergeVibrate();
            PlayAddScoreAnim(place, score);
        });
    }

    /// <summary>The same for the last pair of a level, which makes more of it.</summary>
    public Task PlayLastPairMergeAnim(MahjongItem item1, MahjongItem item2, MergeScore score, Action? comboCallback) =>
        CreateMergeAnim().PlayLastPairMergeAnim(item1, item2, MergeOrder, comboCallback, place => PlayLastPairMergeEffect(place, score));

    public Task PlayLastPairMergeDownAnim(MahjongItem item1, MahjongItem item2, MergeScore score, Action? comboCallback) =>
        CreateMergeAnim().PlayLastPairMergeDownAnim(item1, item2, MergeOrder, comboCallback, place => PlayLastPairMergeEffect(place, score));

    /// <summary>Two streak stars have met.</summary>
    public void PlayStreakStarMergeEffect(Vector3 pos) => PlayEffect("eff_clearStone_StreakStarCard", pos);

    /// <summary>A tap on a tile that can't be taken: the tile says no, and beginners read why.</summary>
    public void PlayMahjongMinusScoreAnim(MahjongItem item)
    {
        if (!item.Touchable)
        {
            if (_lastLockAnimItem is { Alive: true } last) last.RemoveLockAnim();
            _lastLockAnimItem = item;
        }
        item.ShowLockedState();
        _lockedAnim?.Node.Destroy();
        _lockedAnim = null;
        if (LevelMgr.S.Level > ToastMaxLevel) return;
        _lockedAnim = lockedAnim.Node.Clone(animLayer2).Get<MahjongLockedAnim>()!;
        Place(_lockedAnim.Node, item.Node.Position, 395);
        _lockedAnim.PlayLockedAnim(I18NMgr.GetCurStr(item.LockedTop ? "Toast_Locked_Top" : "Toast_Locked_Left_Right"));
    }

    protected override void OnStart() => RefreshMergeAnim();

    int MergeOrder => animLayer1.GetInParents<Canvas>()!.Order;

    MahjongMergeAnim CreateMergeAnim() => margeAnim.Node.Clone(animLayer1).Get<MahjongMergeAnim>()!;

    void PlayLastPairMergeEffect(Vector3 place, MergeScore score)
    {
        PlayEffect(BurstName(1), place);
        VibrateHelper.ComboVibrate();
        PlayAddScoreAnim(place, score);
    }

    void PlayAddScoreAnim(Vector3 place, MergeScore score)
    {
        if (GameVersionMgr.S.GetScoreGourp() <= 0 || score.Points <= 0)
        {
            score.OnArrived?.Invoke();
            return;
        }
        var text = addScoreAnim.Node.Clone(animLayer2).Get<MahjongAddScoreAnim>()!;
        Place(text.Node, place, 220);
        (score is { OnArrived: { } onArrived, FlyTarget: { } target }
            ? text.PlayScoreAnimFlyToBar(score.Points, score.ScoreCombo, target, onArrived)
            : text.PlayScoreAnim(score.Points, score.ScoreCombo)).Forget();
    }

    static string BurstName(int mergeV3Group)
    {
        var skin = GameVersionMgr.S.GetMahjongSkinGroup() switch { 1 => "_Diamond", 2 => "_Metal", 3 => "_Marble", 4 => "_Wood", _ => "" };
        return mergeV3Group switch
        {
            1 => $"mergeV3_A{skin}",
            2 => $"mergeV3_B{skin}",
            _ => skin.Length > 0 ? $"merge{skin[1..]}" : "mergeA",
        };
    }

    void PlayEffect(string name, Vector3 place) =>
        EffectMgr.S.ShowUIEffectInPanel(name, place, lifeTime: 1.2f, animLayer2, animLayer2.GetInParents<Canvas>()!.Order);

    /// <summary>Puts a text at a place of the world, but so far from the screen's sides that it isn't cut.</summary>
    static void Place(Node node, Vector3 place, float margin)
    {
        var reach = Stage.Size.X / 2 - margin;
        node.Position = place;
        node.LocalPosition = node.LocalPosition with { X = Math.Clamp(node.LocalPosition.X, -reach, reach) };
    }
}
