using Anvil;
using Tilewren.Rules;

namespace MainGame;

/// <summary>What the tile is at the moment. Where it lies and what holds it, the rules know; what points at it, the tile.</summary>
public sealed partial class MahjongItem
{
    const float DeductionPause = 0.5f;

    MahjongState _state;
    double _lastDeductionTime;

    public MahjongState State => _state | (Merged ? MahjongState.Merge : InHolder ? MahjongState.Holder : 0);

    public bool Merged => Tile.Merged;
    public bool InHolder => Tile.InHolder;
    public bool Touchable => Tile.Touchable;
    /// <summary>Other tiles lie on it.</summary>
    public bool LockedTop => Tile.Blocking == MahjongLocalState.Top;
    public bool Selected => _state.HasFlag(MahjongState.Select);

    public bool IsMerged() => Merged;
    public bool IsInHolder() => InHolder;
    public bool IsTouchable() => Touchable;
    public bool IsLockedTop() => LockedTop;
    public bool IsLockedLeft() => Tile.Blocking.HasFlag(MahjongLocalState.Left);
    public bool IsLockedRight() => Tile.Blocking.HasFlag(MahjongLocalState.Right);
    public bool IsSelected() => Selected;
    public bool IsHinted() => _state.HasFlag(MahjongState.Hint);
    public bool IsGuide() => _state.HasFlag(MahjongState.Guide);

    /// <summary>It has left the board, for the tray or for good.</summary>
    public bool IsInactiveOnBoard() => Tile.State != TileState.OnBoard;

    /// <summary>Some time has passed since the tile last said that it can't be taken.</summary>
    public bool IsDeduction() => Stage.Current.Clock.RealTime - _lastDeductionTime > DeductionPause;

    // Only the mark. The looks that go with it have operations of their own.
    public void AddSelectState() => _state |= MahjongState.Select;
    public void CleanSelectState() => _state &= ~MahjongState.Select;
    public void AddHintState() => _state |= MahjongState.Hint;
    public void CleanHintState() => _state &= ~MahjongState.Hint;
    public void AddGuideState() => _state |= MahjongState.Guide;
    public void CleanGuideState() => _state &= ~MahjongState.Guide;
}
