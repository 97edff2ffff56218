using System.Numerics;
using Anvil;
using Tilewren.Rules;

namespace MainGame;

/// <summary>The looks that the player reads: picked up, pointed at, locked, lost.</summary>
public sealed partial class MahjongItem
{
    const float LiftHeight = 12, BounceHeight = 50, BounceAngle = 8;
    const float ShakeReach = 18;

    /// <summary>The glow behind a tile that is picked up or pointed at, in the look of the player's group.</summary>
    public Skeleton bonework = null!;
    /// <summary>The light while the magnet shakes the tile.</summary>
    public Particles? LightParticle;

    Sequence? _guideBounce;
    Sequence? _shake;
    List<MahjongItem> _lastShakeBlockingItems = [];

    public void ShowSelectState()
    {
        StopSwayAnim();
        AddSelectState();
        PlaySelectAnim();
        if (IsCoverOpened) PlayTurnAnim(open: true, fix: false).Forget();
    }

    /// <summary>Ends the selection; a lesson's tile keeps it.</summary>
    public void RemoveSelectState()
    {
        if (IsGuide()) return;
        CleanSelectState();
        content.MoveLocalTo(Vector3.Zero, 0.1f);
        if (IsHinted()) PlayHintAnim();
        else bonework.Node.Active = false;
    }

    public void ShowHintState()
    {
        AddHintState();
        PlayHintAnim();
    }

    public void RemoveHintState()
    {
        CleanHintState();
        bonework.Node.Active = false;
    }

    public void ShowGuideState()
    {
        AddGuideState();
        PlayHintAnim();
        PlayGuideAnim();
    }

    public void RemoveGuideState()
    {
        CleanGuideState();
        StopGuideAnim();
    }

    /// <summary>Ends all that points at the tile, and its dimming.</summary>
    public void CleanAllState()
    {
        RemoveGuideState();
        RemoveHintState();
        RemoveSelectState();
        ClearMask();
        if (IsBack && GameVersionMgr.S.IsNewHiddenMahjongAnim()) CleanNewCoverAnim();
    }

    /// <summary>The merge effect takes the tile over.</summary>
    public void ShowMergeState()
    {
        ForceDisableTrail();
        CleanAllState();
    }

    /// <summary>The level is lost.</summary>
    public void ShowFailed() => mask.FadeTo(0.3f, 0.4f);

    /// <summary>The level stays lost.</summary>
    public void ShowGivenUp() => mask.FadeTo(1, 0.4f);

    /// <summary>A tap on a tile that can't be taken: it shakes, grows dark, and shows a lock when both sides hold it.</summary>
    public void ShowLockedState()
    {
        _lastDeductionTime = Stage.Current.Clock.RealTime;
        if (GameVersionMgr.S.IsMahjongShakeTestGroup()) PlayLockedAnimWithBlockingItems();
        else PlayLockedAnim();
        AudioHelper.S.PlaySoundShoot("mahjong_deselect_sd");
        VibrateHelper.CantTouchVibrate();
    }

    /// <summary>Ends what <see cref="ShowLockedState"/> began, but for the dimming.</summary>
    public void RemoveLockAnim()
    {
        locked.RemoveLockAnim();
        KillShakeAnim();
        foreach (var blocker in _lastShakeBlockingItems) blocker.KillShakeAnim();
        _lastShakeBlockingItems = [];
    }

    public void KillAllAnim()
    {
        _guideBounce = _shake = null;
        content.StopTweens();
        Node.StopTweens();
        canvas.StopTweens();
        shadow.StopTweens();
    }

    void PlaySelectAnim() => PlayBonework("select");
    void PlayHintAnim() => PlayBonework("hint");

    void PlayBonework(string animation)
    {
        bonework.Node.Active = true;
        bonework.Play(animation, loop: true);
    }

    /// <summary>The tile answers the finger at once.</summary>
    void Lift() => content.MoveLocalTo(new(0, LiftHeight, 0), 0.06f);

    void PlayGuideAnim()
    {
        StopGuideAnim();
        _guideBounce = new Sequence()
            .Append(content.MoveLocalTo(new(0, BounceHeight, 0), 0.25f))
            .Append(content.TurnTo(-BounceAngle, 0.08f))
            .Append(content.TurnTo(BounceAngle, 0.16f))
            .Append(content.TurnTo(-BounceAngle, 0.16f))
            .Append(content.TurnTo(BounceAngle, 0.16f))
            .Append(content.TurnTo(-BounceAngle, 0.16f))
            .Append(content.TurnTo(0, 0.08f))
            .Append(content.MoveLocalTo(Vector3.Zero, 0.25f));
        _guideBounce.Repeat(-1);
    }

    void StopGuideAnim()
    {
        if (_guideBounce is null) return;
        _guideBounce.Kill();
        _guideBounce = null;
        content.LocalPosition = content.Angles = Vector3.Zero;
    }

    void PlayLockedAnim()
    {
        mask.FadeTo(0.5f, 0.2f);
        ShowLocks();
        StopSwayAnim();
        content.Shake(new(8, 0, 0), 0.25f, vibrato: 20, randomness: 0);
    }

    /// <summary>The tiles that hold this one shake along.</summary>
    void PlayLockedAnimWithBlockingItems()
    {
        if (!IsBack) mask.FadeTo(0.5f, 0.2f);
        ShowLocks();
        PlayShakeAnim();
        _lastShakeBlockingItems = GetActiveBlockingItems();
        foreach (var blocker in _lastShakeBlockingItems) blocker.PlayShakeAnim();
    }

    /// <summary>The tiles of the next layer that lie on this one; when there are none, those at its sides.</summary>
    List<MahjongItem> GetActiveBlockingItems() => Node.Parent?.Parent?.GetBelow<MahjongItem>().FindAll(other =>
        !other.IsInactiveOnBoard() && (LockedTop
            ? other.Layer == Layer + 1 && TileGeometry.IsTopItem(Tile.Cell, other.Tile.Cell)
            : other.Layer == Layer && TileGeometry.IsNearbyItem(Tile.Cell, other.Tile.Cell))) ?? [];

    void ShowLocks()
    {
        if (Tile.Blocking == (MahjongLocalState.Left | MahjongLocalState.Right)) locked.PlayLockAnim();
    }

    void PlayShakeAnim()
    {
        KillShakeAnim();
        _shake = new Sequence()
            .Append(content.MoveLocalXTo(-ShakeReach, 0.0375f).Ease(Ease.OutSine))
            .Append(content.MoveLocalXTo(ShakeReach, 0.075f).Ease(Ease.InOutSine))
            .Append(content.MoveLocalXTo(-ShakeReach, 0.075f).Ease(Ease.InOutSine))
            .Append(content.MoveLocalXTo(ShakeReach, 0.075f).Ease(Ease.InOutSine))
            .Append(content.MoveLocalXTo(0, 0.0375f).Ease(Ease.InSine));
    }

    void KillShakeAnim()
    {
        if (_shake is null) return;
        _shake.Kill();
        _shake = null;
        content.LocalPosition = Vector3.Zero;
    }
}
