using System.Numerics;
using Anvil;

namespace MainGame;

/// <summary>Face-down tiles: the back covers the face, and turns away and back like a card.</summary>
public sealed partial class MahjongItem
{
    const float RaisedScale = 1.218f;
    const float SwayAmplitude = 15, SwayPeriod = 2.4f;

    /// <summary>Shines on an open cover while it is raised above the board.</summary>
    public Skeleton? turnBonework;

    bool _turnAnim;
    bool _coverOpened;
    Canvas? _overrideCanvas;

    public bool IsBack => Tile.IsBack;

    /// <summary>The tile lies face-down and shows its face at present.</summary>
    public bool IsCoverOpened => IsBack && _coverOpened;

    /// <summary>The tile's face after a deal or a shuffle. A face-down tile is covered.</summary>
    public void Replace()
    {
        icon.Picture = FacePicture;
        _coverOpened = false;
        CoverSorting(false);
        back.Active = IsBack;
        ShowMarks();
    }

    public async Task OpenCover(bool instant)
    {
        if (!IsBack || _coverOpened) return;
        _coverOpened = true;
        if (instant) back.Active = false;
        else await PlayTurnAnim(open: true);
    }

    public async Task CloseCover(bool instant)
    {
        if (!IsCoverOpened) return;
        _coverOpened = false;
        if (instant) back.Active = true;
        else await PlayTurnAnim(open: false);
    }

    /// <summary>Turns a face-down tile up for its merge.</summary>
    public Task ShowTurn() => PlayTurnAnim(open: true);

    public Task WaitForTurnAnim() => Wait.Until(() => !_turnAnim);

    /// <summary>An open cover that is raised above the board sways once more; a drag has ended it.</summary>
    public void TryRestartCoverSway()
    {
        if (IsCoverOpened && GameVersionMgr.S.IsNewHiddenMahjongAnim()) StartSwayAnim();
    }

    /// <summary>Ends whatever moves the face, and puts it to rest.</summary>
    public void StopSwayAnim()
    {
        content.StopTweens(Property.Place);
        content.LocalPosition = Vector3.Zero;
    }

    void StartSwayAnim()
    {
        StopSwayAnim();
        new Sequence()
            .Append(content.MoveLocalXTo(SwayAmplitude, SwayPeriod / 4).Ease(Ease.OutSine))
            .Append(content.MoveLocalXTo(-SwayAmplitude, SwayPeriod / 2).Ease(Ease.InOutSine))
            .Append(content.MoveLocalXTo(0, SwayPeriod / 4).Ease(Ease.InSine));
    }

    /// <summary>Turns the tile to show its face or its back. One turn waits for the other.</summary>
    /// <param name="fix">Turns merged tiles, too.</param>
    async Task PlayTurnAnim(bool open, bool fix = true)
    {
        if (!IsBack || Merged && !fix) return;
        await WaitForTurnAnim();
        _turnAnim = true;
        try
        {
            if (back.Active != open) { }
            else if (fix && GameVersionMgr.S.IsNewHiddenMahjongAnim())
            {
                if (IsInactiveOnBoard()) back.Active = !open;
                else await (open ? PlayNewCoverOpenAnim() : PlayNewCoverCloseAnim());
            }
            else await DoFlipAnim(open);
            content.Scale = Vector3.One;
        }
        finally
        {
            _turnAnim = false;
        }
    }

    /// <summary>The face narrows, changes, and widens.</summary>
    async Task DoFlipAnim(bool open)
    {
        var isNew = GameVersionMgr.S.IsNewFlipEffect();
        var (narrowing, widening) = !isNew || open ? (0.18f, 0.11f) : (0.15f, 0.1f);
        var turn = new Sequence().Append(content.ScaleTo(new Vector3(0.2f, 1, 1), narrowing).Ease(isNew ? Ease.InQuad : Ease.Linear));
        _ = turn.Call(() =>
        {
            back.Active = !open;
            if (isNew) content.Scale = new(0.35f, 1, 1);
        });
        await turn.Append(content.ScaleTo(Vector3.One, widening).Ease(isNew ? Ease.OutQuad : Ease.Linear));
        // Whatever ended the turn, the tile shows what it should.
        back.Active = !open;
    }

    /// <summary>The tile rises above the board while its cover is open.</summary>
    async Task PlayNewCoverOpenAnim()
    {
        Node.SetLast();
        var rise = Node.ScaleTo(_scale * RaisedScale, 0.25f).Ease(Ease.OutBack);
        await DoFlipAnim(open: true);
        await rise;
        if (IsInactiveOnBoard()) return;
        CoverSorting(true);
        UpdateMoveOrder(_topSortingOrder);
        turnBonework?.Play("hint", loop: true);
        StartSwayAnim();
    }

    async Task PlayNewCoverCloseAnim()
    {
        StopSwayAnim();
        CoverSorting(false);
        var sink = Node.ScaleTo(_scale, 0.25f).Ease(Ease.InBack);
        await DoFlipAnim(open: false);
        await sink;
        UpdateLayerOrder();
        RestoreSiblingIndex();
    }

    void CleanNewCoverAnim()
    {
        CoverSorting(false);
        KillAllAnim();
        if (!InHolder)
        {
            UpdateLayerOrder();
            Node.Scale = new(_scale);
            RestoreSiblingIndex();
        }
        (content.LocalPosition, content.Scale) = (Vector3.Zero, Vector3.One);
    }

    void CoverSorting(bool raised)
    {
        if (turnBonework is not null) turnBonework.Node.Active = raised;
        if (raised) _overrideCanvas ??= Node.GetOrAdd<Canvas>();
        if (_overrideCanvas is null) return;
        (_overrideCanvas.OwnOrder, _overrideCanvas.Order, _overrideCanvas.CatchesPointer) = (raised, _topSortingOrder, true);
    }

    /// <summary>Takes the place before the first tile that lies further down or to the right.</summary>
    void RestoreSiblingIndex()
    {
        foreach (var sibling in Node.Parent?.Children ?? [])
            if (sibling != Node && sibling.Get<MahjongItem>() is { } other && (other.Row, other.Col).CompareTo((Row, Col)) > 0)
            {
                Node.Index = sibling.Index;
                return;
            }
    }
}
