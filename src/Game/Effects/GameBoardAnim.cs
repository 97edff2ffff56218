using System.Numerics;
using Anvil;
using MainGame.Manager;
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
    /// <param name="combo">The combo to show; 0 shows none.</param>
    /// <param name="scoreCombo">The combo that colours the points, where it is another.</param>
    /// <param name="scoreFlyTarget">Where the points fly when somebody waits for them.</param>
    public async Task PlayMergeAnim(
        MahjongItem item1, MahjongItem item2, int score, int combo, MergeStyle style = MergeStyle.Pair, Action? comboCallback = null,
        Vector3 scoreFlyTarget = default, Action? onScoreArrived = null, int? scoreCombo = null)
    {
        var isStreakStar = item1.Tile.IsStreakStarCard && item2.Tile.IsStreakStarCard;
        var order = animLayer1.GetInParents<Canvas>()!.Order;
        await margeAnim.Node.Clone(animLayer1).Get<MahjongMergeAnim>()!.PlayMergeAnim(item1, item2, order, style, Met, comboCallback);

        void Met(Vector3 place)
        {
            if (style != MergeStyle.Pair) PlayEffect(BurstName(1), place);
            else if (!GameVersionMgr.S.IsNewComboParticle() || combo < 16 || combo % 5 != 0)
                PlayEffect(isStreakStar ? "eff_clearStone_StreakStarCard" : _burst, place);
            if (style != MergeStyle.Pair || combo % 5 == 0) VibrateHelper.ComboVibrate();
            else VibrateHelper.MergeVibrate();
            PlayAddScoreAnim(place, score, scoreCombo ?? combo, scoreFlyTarget, onScoreArrived);
        }
    }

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
        Place(_lockedAnim.Node, item.Node.Position, 145);
        _lockedAnim.PlayLockedAnim(I18NMgr.S.GetCurrentLanguageStr(item.LockedTop ? "Toast_Locked_Top" : "Toast_Locked_Left_Right"));
    }

    protected override void OnStart() => RefreshMergeAnim();

    void PlayAddScoreAnim(Vector3 place, int score, int combo, Vector3 flyTarget, Action? onArrived)
    {
        if (GameVersionMgr.S.GetScoreGourp() <= 0 || score <= 0)
        {
            onArrived?.Invoke();
            return;
        }
        var text = addScoreAnim.Node.Clone(animLayer2).Get<MahjongAddScoreAnim>()!;
        Place(text.Node, place, 320);
        text.PlayScoreAnim(score, combo, flyTarget, onArrived).Forget();
    }

    static string BurstName(int mergeV3Group) => "merge" + mergeV3Group switch { 1 => "V3_A", 2 => "V3_B", _ => "A" } + GameVersionMgr.S.GetMahjongSkinGroup() switch
    {
        1 => "_Diamond",
        2 => "_Metal",
        3 => "_Marble",
        4 => "_Wood",
        _ => "",
    };

    void PlayEffect(string name, Vector3 place) =>
        EffectMgr.S.ShowUIEffectInPanel(name, place, lifeTime: 1.2f, animLayer2, animLayer2.GetInParents<Canvas>()!.Order);

    /// <summary>Puts a text at a place of the world, but not so far aside that it would be cut.</summary>
    static void Place(Node node, Vector3 place, float reach)
    {
        node.Position = place;
        node.LocalPosition = node.LocalPosition with { X = Math.Clamp(node.LocalPosition.X, -reach, reach) };
    }
}
