using System.Numerics;
using Anvil;

namespace MainGame;

/// <summary>Where the test group has it, the board grows and stays in the middle while it empties.</summary>
public sealed partial class GameBoard
{
    const float LayoutAnimDuration = 0.4f;

    Vector3? _contentBasePosition;
    (int MinRow, int MaxRow, int MinCol, int MaxCol) _activeBounds;

    async Task CheckAndAnimateBoardLayout()
    {
        if (CalcContentTransform() is not var (place, scale)) return;
        content.StopTweens();
        using var hold = Holds.Take(BoardWork.Layout);
        await Task.WhenAll(
            content.MoveLocalTo(place, LayoutAnimDuration).Ease(Ease.OutCubic).Done,
            content.ScaleTo(scale, LayoutAnimDuration).Ease(Ease.OutCubic).Done);
    }

    /// <summary>A board that is built, or built again, begins as it is to stay.</summary>
    void RestoreDynamicLayoutState()
    {
        if (CalcContentTransform() is var (place, scale)) (content.LocalPosition, content.Scale) = (place, new(scale));
    }

    void ResetContentTransform()
    {
        content.StopTweens();
        if (_contentBasePosition is { } place) (content.LocalPosition, content.Scale) = (place, Vector3.One);
        (_contentBasePosition, _activeBounds) = (null, default);
    }

    /// <summary>Where the area belongs by now; null when the tiles that are left reach as far as before.</summary>
    (Vector3 Place, float Scale)? CalcContentTransform()
    {
        if (!GameVersionMgr.S.IsTestBoardSize() || LevelMgr.S.IsGuideLevel() || Board.TilesOnBoard.ToArray() is not { Length: > 0 } tiles) return null;
        var bounds = (tiles.Min(tile => tile.Row), tiles.Max(tile => tile.Row), tiles.Min(tile => tile.Col), tiles.Max(tile => tile.Col));
        if (bounds == _activeBounds) return null;
        _activeBounds = bounds;
        _contentBasePosition ??= content.LocalPosition;
        var (scale, offset) = _size.GetContentTransform(tiles);
        return (_contentBasePosition.Value + new Vector3(offset, 0), scale);
    }
}
