using Anvil;
using Tilewren.Rules;
using WrynFramework;

namespace MainGame;

/// <summary>Puts the tiles on the screen, layer after layer.</summary>
public sealed partial class GameBoard
{
    const float FirstLayerDelay = 0.15f, LayerDelay = 0.05f;

    /// <summary>How long the last tiles take to slide in.</summary>
    const float EnterDuration = 0.25f;

    BoardSize _size = null!;

    /// <summary>The layers' tiles overlap in the right order again.</summary>
    public void OnNeedUpdateLayer()
    {
        foreach (var layer in _layers.Values)
        {
            // Tiles in the tray or under way hang elsewhere.
            var inside = _items.Values.Where(item => item.Node.Parent == layer);
            var sorted = GameVersionMgr.S.IsLowerLeftView()
                ? inside.OrderBy(item => item.Row - item.Col)
                : inside.OrderBy(item => item.Row + item.Col);
            foreach (var (index, item) in sorted.ThenBy(item => item.Row).Index().ToArray()) item.Node.Index = index;
        }
    }

    /// <summary>The sorting order of a layer; -1 when the board has none of that number.</summary>
    public int GetLayerOrder(int layer) => _layers.TryGetValue(layer, out var node) ? node.Get<Canvas>()!.Order : -1;

    /// <summary>Points at the special tiles of a layer that a lesson is about.</summary>
    public void ShowLevel4And8Guide(int layer)
    {
        foreach (var item in _items.Values.Where(item => item.Layer == layer)) item.ShowGuideState();
    }

    public void HideLevel4And8Guide(int layer)
    {
        foreach (var item in _items.Values.Where(item => item.Layer == layer)) item.CleanAllState();
    }

    async Task CreateBoard(Board board)
    {
        _size = MeasureBoard();
        FitContent();
        var delay = FirstLayerDelay;
        foreach (var tiles in board.Tiles.GroupBy(tile => tile.Layer))
        {
            var layer = _layers[tiles.Key] = CreateLayerTransform(tiles.Key);
            foreach (var tile in tiles)
                if (!tile.Merged) CreateMahjong(tile, layer).PlayEnterAnim(delay);
            delay += LayerDelay;
            await Wait.NextFrame();
            if (board != Board) return;
        }
        OnNeedUpdateLayer();
        foreach (var tile in board.Holder.Items) await PlaceRecoveredHolderItem(_items[tile]);
        AudioHelper.S.PlaySoundShoot("mahjong_show_sd");
        await Wait.Seconds(delay + EnterDuration);
    }

    Node CreateLayerTransform(int layer)
    {
        var node = new Node($"layer_{layer}", content);
        node.Add(new Canvas { OwnOrder = true, Order = layer * 3 + 2, CatchesPointer = true });
        node.Add(new FixCanvas { skip = true });
        return node;
    }

    MahjongItem CreateMahjong(Tile tile, Node layer)
    {
        var (pool, template) = GameVersionMgr.S.IsLowerLeftView()
            ? (MahjongItem.PoolLowerLeft, "MahjongItem LowerLeft") : (MahjongItem.Pool, "MahjongItem");
        if (!SceneNodePoolMgr.S.HasPool(pool)) SceneNodePoolMgr.S.AddPool(pool, Stage.Current.Assets.Template(template), maxCount: 300, initCount: 0);
        var node = SceneNodePoolMgr.S.Allocate(pool)!;
        node.SetParent(layer);
        node.LocalPosition = GetBoardLocalPosition(tile);

        var item = _items[tile] = node.Get<MahjongItem>()!;
        item.PoolName = pool;
        item.Init(tile, _size.Middle, layer.Get<Canvas>()!.Order, _size.Scale, animCanvas.Order);
        item.InitPosition();
        _touchHandle.AddTouchCallbacks(item);
        return item;
    }

    /// <summary>A tile that waited in the tray when the game was closed waits there again.</summary>
    async Task PlaceRecoveredHolderItem(MahjongItem item)
    {
        item.CleanEvents();
        await item.OpenCover(instant: true);
        await cardHolder.Place(item, instant: true);
    }
}
