using System.Numerics;
using Anvil;
using Tilewren.Rules;

namespace MainGame;

/// <summary>
/// The board keeps the size that it was dealt in, and is shown larger or smaller as a whole: when the window gives it other room
/// and, where the test group has it, while it empties.
/// </summary>
public sealed partial class GameBoard
{
    const float LayoutAnimDuration = 0.4f;

    /// <summary>What the window has made of the board's size since it was dealt.</summary>
    float _fit = 1;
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

    /// <summary>Fits the board into the room that there is now, at once.</summary>
    void FitContent()
    {
        if (_size is null) return;
        content.StopTweens();
        _activeBounds = default;
        _fit = _layers.Count > 0 ? MeasureBoard().Scale / _size.Scale : 1;
        var (place, scale) = CalcContentTransform() ?? (Vector3.Zero, _fit);
        (content.LocalPosition, content.Scale) = (place, new(scale));
    }

    BoardSize MeasureBoard() => new(Board.Tiles, content.Rect.Width, content.Rect.Height, GameVersionMgr.S.IsLowerLeftView());

    /// <summary>Where the area belongs by now; null when the tiles that are left reach as far as before.</summary>
    (Vector3 Place, float Scale)? CalcContentTransform()
    {
        if (!GameVersionMgr.S.IsTestBoardSize() || LevelMgr.S.IsGuideLevel() || Board.TilesOnBoard.ToArray() is not { Length: > 0 } tiles) return null;
        var bounds = (tiles.Min(tile => tile.Row), tiles.Max(tile => tile.Row), tiles.Min(tile => tile.Col), tiles.Max(tile => tile.Col));
        if (bounds == _activeBounds) return null;
        _activeBounds = bounds;
        var (scale, offset) = _size.GetContentTransform(tiles);
        return (new(offset * _fit, 0), scale * _fit);
    }
}
