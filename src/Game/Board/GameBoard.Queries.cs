using System.Numerics;
using Anvil;
using Tilewren.Rules;

namespace MainGame;

/// <summary>What others ask the board.</summary>
public sealed partial class GameBoard
{
    public bool HasFlyingCards => Board.Holder.HasFlyingCards;

    /// <summary>The pair that a win streak earned hasn't merged.</summary>
    public bool HasStreakStarCards => Board.Tiles.Any(tile => tile.IsStreakStarCard && !tile.Merged);

    /// <summary>That pair has merged, and removes others.</summary>
    public bool IsStreakStarEliminating => Holds.Any(BoardWork.StreakStar);

    public Node GetContent() => content;

    /// <summary>The layers on the screen, by number.</summary>
    public IReadOnlyDictionary<int, Node> GetLayers() => _layers;

    /// <summary>There is a kept board of the current level, and the player goes on with it.</summary>
    public static bool HasLevelCache() => LevelMgr.S.GetLeveCache()?.CanResume(LevelMgr.S.Level) == true;

    /// <summary>How many tiles haven't merged, those in the tray included.</summary>
    public int GetMahjongCount() => Board.Tiles.Count(tile => !tile.Merged);

    /// <summary>How much of the level has merged, in percent.</summary>
    public int GetMahjongProgress() => (int)MathF.Round(100f * Board.Tiles.Count(tile => tile.Merged) / Math.Max(1, Board.Tiles.Count));

    /// <summary>How many tiles lie on the board.</summary>
    public int GetBoardOnlyMahjongCount() => Board.TilesOnBoard.Count();

    /// <summary>A shuffle would change something: not all tiles on the board have one face.</summary>
    public bool HasTilesToShuffle() => Board.TilesOnBoard.DistinctBy(tile => tile.IconId).Skip(1).Any();

    /// <summary>There is a tile that hasn't merged.</summary>
    public bool HasPlayableMahjong() => !Board.IsFinished;

    public bool HasMatchablePairsOnBoard() => Board.CanMergeGroups().Any();

    /// <summary>How many tiles will wait in the tray once all pairs on their way have merged.</summary>
    public int GetProjectedHolderCount() => Board.Holder.ProjectedIcons.Count();

    /// <summary>The tile that an undo takes back.</summary>
    public MahjongItem? GetLastHolderItem() => Board.Holder.Items is [.., var last] ? FindMahjongItem(last) : null;

    /// <summary>The faces in the tray, by slot.</summary>
    public List<int> GetHolderIconIdsSnapshot() => [.. Board.Holder.Items.Select(tile => tile.IconId)];

    public bool CanHolderAcceptMore() => Board.Holder.FreeSlots > 0;

    public bool HasMovableTileWithIcon(int iconId) => Board.HasMovableTileWithIcon(iconId);

    /// <summary>The moment to offer an undo.</summary>
    public bool IsHolderFullAndUnmatchable() => Board.IsHolderFullAndUnmatchable;

    /// <summary>The moment to explain that the tray can fill.</summary>
    public bool HasStableHolderTriple() => Board.Holder.HasStableHolderTriple;

    public bool HasHolderIcon(int iconId) => GetHolderCount(iconId) > 0;

    /// <summary>How many tiles in the tray have the face.</summary>
    public int GetHolderCount(int iconId) => Board.Holder.Items.Count(tile => tile.IconId == iconId);

    public MahjongItem? FindFirstHolderIcon(int iconId) =>
        Board.Holder.Items.FirstOrDefault(tile => tile.IconId == iconId) is { } tile ? FindMahjongItem(tile) : null;

    /// <summary>A free tile matches one in the tray, or would match this face there.</summary>
    public bool HasBoardMatchForHolderOrIcon(int additionalIconId) => Board.HasBoardMatchForHolder || HasMovableTileWithIcon(additionalIconId);

    /// <summary>Some tile hides its face until it is taken.</summary>
    public bool HasUnknownCards() => Board.Tiles.Any(tile => tile.IsUnknownCard);

    /// <summary>The tile on the screen; null when it has merged or its level is over.</summary>
    public MahjongItem? FindMahjongItem(Tile tile) => _items.GetValueOrDefault(tile);

    /// <summary>The tile that belongs to the place; of another layer when this one has none there.</summary>
    /// <param name="iconId">Its face; below 0 for any.</param>
    public MahjongItem? FindMahjongItem(int layer, int row, int col, int iconId) =>
        Items.FirstOrDefault(item => item.Layer == layer && IsAt(item, row, col, iconId)) ?? FindMahjongItemByCoordAndIcon(row, col, iconId);

    public MahjongItem? FindMahjongItemByCoordAndIcon(int row, int col, int iconId) => Items.FirstOrDefault(item => IsAt(item, row, col, iconId));

    /// <summary>Where a tile of that place lies in its layer. Layers without tiles don't count.</summary>
    public Vector3 GetBoardLocalPosition(int row, int col, float layer) => _size is null ? Vector3.Zero : new(_size.GetTilePosition(row, col, layer), 0);

    Vector3 GetBoardLocalPosition(Tile tile) => GetBoardLocalPosition(tile.Row, tile.Col, tile.LayerIndex);

    static bool IsAt(MahjongItem item, int row, int col, int iconId) =>
        (item.Row, item.Col) == (row, col) && (iconId < 0 || item.IconId == iconId);
}
