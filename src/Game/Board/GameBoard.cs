using Anvil;
using Tilewren.Rules;

namespace MainGame;

/// <summary>The board of the level screen: owns the tiles, and decides with <see cref="Rules.Board"/> what a touch does.</summary>
public sealed partial class GameBoard : Component
{
    /// <summary>Holds the layers, and bounds the board.</summary>
    public Node content = null!;
    /// <summary>Tiles fly on this layer.</summary>
    public Node anim = null!;
    public Canvas animCanvas = null!;
    public GameCardHolder cardHolder = null!;
    public GameBoardAnim boardAnim = null!;

    readonly List<MahjongItem> _items = [];

    /// <summary>The rules of the level being played.</summary>
    public Board Board { get; private set; } = null!;

    /// <summary>The tiles of the level, in the order of <see cref="Rules.Board.Tiles"/>.</summary>
    public IReadOnlyList<MahjongItem> Items => _items;

    /// <summary>Does what a tap or a drop on the tile does. Answers whether the tile went into the tray.</summary>
    public Task<bool> TryCollectMahjong(MahjongItem item, bool fromDrag) => Task.FromResult(false);

    /// <summary>A face-down tile is dragged: it shows its face, and another one that did covers it.</summary>
    public Task OpenBackItemForDrag(MahjongItem item) => Task.CompletedTask;

    /// <summary>Another tile is dragged: the face-down tile that shows its face covers it.</summary>
    public void CloseOpenedBackItemForDrag(MahjongItem dragged) { }

    /// <summary>A tile was tapped that can't be taken: it says so, and the combo ends.</summary>
    public void OnCleanCombo(MahjongItem item) => boardAnim.PlayMahjongMinusScoreAnim(item);

    /// <summary>A tile was put back in its layer: the layer's tiles overlap in the right order again.</summary>
    public void OnNeedUpdateLayer() { }

    public bool CanUndo() => false;

    /// <summary>A touch was accepted; reported now and then.</summary>
    public void ReportTileClick() { }
}
