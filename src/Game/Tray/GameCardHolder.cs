using System.Numerics;
using Anvil;

namespace MainGame;

/// <summary>
/// The tray below the board. Tiles fly in and stand behind the last one of their face; the others make room. What may come
/// in and what merges, the board decides.
/// </summary>
public sealed class GameCardHolder : Component
{
    public const float ReferenceSlotSpacing = 140;

    /// <summary>The size of a tile in the tray.</summary>
    const float TileScale = 0.5f;

    /// <summary>Where a tile under way is going to land. Others may push its slot aside meanwhile.</summary>
    sealed class Flight
    {
        public Vector3 Slot;
    }

    public HolderStyle holderStyle = HolderStyle.New;
    public float slotSpacing = ReferenceSlotSpacing;
    /// <summary>How long a tile slides to another slot.</summary>
    public float moveDuration = 0.2f;
    public float flyDuration = 0.35f;

    readonly List<MahjongItem> _items = [];
    readonly Dictionary<MahjongItem, Vector3> _originalScales = [];
    readonly Dictionary<MahjongItem, Flight> _flights = [];
    BaseTileHolder? _holder;
    Node? _animationRoot;
    Canvas? _animationCanvas;

    public int Capacity { get; private set; } = 4;

    /// <summary>The tiles by slot, those still flying among them.</summary>
    public IReadOnlyList<MahjongItem> Items => _items;
    public IReadOnlyList<MahjongItem> GetItems() => _items;
    public int Count => _items.Count;
    public bool HasSpace => Count < Capacity;

    /// <summary>The tile is on its way into the tray.</summary>
    public bool IsInPlacementAnimation(MahjongItem item) => _flights.ContainsKey(item);

    public void ResetHolder(int capacity) => Init(capacity);

    /// <summary>Empties the tray and gives it so many slots.</summary>
    public void Init(int capacity)
    {
        _items.Clear();
        _originalScales.Clear();
        _flights.Clear();
        SetCapacity(Math.Max(1, capacity));
    }

    /// <summary>The slots, in the tray's style.</summary>
    public BaseTileHolder GetHolder()
    {
        if (_holder is not null) return _holder;
        foreach (var holder in Node.GetBelow<BaseTileHolder>(includeInactive: true))
            if (holder.Node.Active = holder.Node.Name == $"{holderStyle}TileHolder") _holder = holder;
        return _holder!;
    }

    public void EnsureHolder() => GetHolder();

    public void ShowExtraFrame() => GetHolder().ShowExtraFrame();
    public void HideExtraFrame() => GetHolder().HideExtraFrame();
    public void PlayFrameEffect() => GetHolder().PlayFrameEffect();
    public void StopFrameEffect() => GetHolder().StopFrameEffect();
    public void ShowBreathingLight() => GetHolder().ShowBreathingLight();
    public void HideBreathingLight() => GetHolder().HideBreathingLight();
    public void UpdateTileHolder() => GetHolder().UpdateTileHolder();
    public void GameFailed() => GetHolder().GameFailed();
    public void GameFinished() => GetHolder().GameFinished();

    /// <summary>The layer above the board on which tiles fly.</summary>
    public void SetupAnimationRoot(Node root, Canvas canvas) => (_animationRoot, _animationCanvas) = (root, canvas);

    /// <summary>The size that a tile gets in the tray, whatever it had on the board.</summary>
    public static Vector3 GetTargetScale(Vector3 scale) => new(TileScale);

    /// <summary>Takes a tile in. Ends when it has landed and the others stand in their slots; at once without a tile.</summary>
    public async Task Place(MahjongItem? item, bool instant)
    {
        if (item is null) return;
        var index = GetInsertIndex(item.IconId);
        _items.Insert(index, item);
        _originalScales[item] = item.Node.Scale;
        item.SetShadowVisible(false);
        await Task.WhenAll([AnimatePlacement(item, GetHolder().GetTileLocalPos(index), instant), .. ShiftItems(index + 1, instant)]);
    }

    /// <summary>Sends the tiles from this one on to their slots.</summary>
    public List<Task> ShiftItems(int startIndex, bool instant)
    {
        List<Task> moves = [];
        for (var i = startIndex; i < Count; i++) moves.Add(Move(_items[i], GetHolder().GetTileLocalPos(i), instant ? 0 : moveDuration));
        return moves;
    }

    /// <summary>The tile leaves the tray; the others stay where they are.</summary>
    public void Detach(MahjongItem item)
    {
        _items.Remove(item);
        _originalScales.Remove(item);
    }

    /// <summary>Gives a tile that goes back to the board the size and shadow that it had there.</summary>
    public void RestoreItemScale(MahjongItem item)
    {
        if (_originalScales.Remove(item, out var scale)) item.Node.Scale = scale;
        item.SetShadowVisible(true);
    }

    /// <summary>Closes the gaps. Tiles under way land where their slots are by then.</summary>
    public Task RefreshLayout(bool instant = false) => MoveAll(instant ? 0 : moveDuration);

    /// <summary>Adds slots at once.</summary>
    public void ExpandCapacity(int capacity)
    {
        if (Widen(capacity)) MoveAll(0);
    }

    /// <summary>Adds slots for the player to see.</summary>
    public async Task ExpandCapacityWithAnim(int capacity)
    {
        if (!Widen(capacity)) return;
        ShowExtraFrame();
        var moves = MoveAll(0.3f);
        await GetHolder().Node.PunchScale(new(0.06f, 0, 0), 0.45f, vibrato: 6, elasticity: 0.4f);
        await moves;
    }

    /// <summary>Behind the last tile of the same face, else at the end.</summary>
    public int GetInsertIndex(int iconId)
    {
        var last = _items.FindLastIndex(item => item.IconId == iconId);
        return last < 0 ? Count : last + 1;
    }

    public Vector3 GetLastSlotWorldPosition() => SlotInWorld(GetHolder().GetTileLocalPos(Capacity - 1));

    bool Widen(int capacity)
    {
        if (capacity <= Capacity) return false;
        SetCapacity(capacity);
        return true;
    }

    void SetCapacity(int capacity)
    {
        Capacity = capacity;
        GetHolder().SetSlotSpacing(slotSpacing);
        GetHolder().Init(capacity);
    }

    Task MoveAll(float duration) => Task.WhenAll(Array.ConvertAll(_items.ToArray(), item =>
        // Moving one ends an older move, and whoever waited for that may take tiles out.
        _items.IndexOf(item) is var slot and >= 0 ? Move(item, GetHolder().GetTileLocalPos(slot), duration) : Task.CompletedTask));

    /// <summary>Slides a tile to its slot; for a tile under way the slot itself slides.</summary>
    async Task Move(MahjongItem item, Vector3 slot, float duration)
    {
        var flight = _flights.GetValueOrDefault(item);
        if (duration <= 0)
        {
            if (flight is null) item.Node.LocalPosition = slot;
            else flight.Slot = slot;
            return;
        }
        Stage.Current.Tweens.Kill(flight ?? (object)item.Node, Property.Place);
        await (flight is null ? item.Node.MoveLocalTo(slot, duration) : new Tween(flight, Property.Place, duration, () =>
        {
            var from = flight.Slot;
            return t => flight.Slot = Vector3.Lerp(from, slot, t);
        }));
    }

    async Task AnimatePlacement(MahjongItem item, Vector3 slot, bool instant)
    {
        if (!instant && _animationRoot is not null)
        {
            var flight = _flights[item] = new() { Slot = slot };
            await Fly(item, () => SlotInWorld(flight.Slot));
            // The board may have been cleared meanwhile, and the tile may lie on the next one.
            if (_flights.GetValueOrDefault(item) != flight) return;
            _flights.Remove(item);
            slot = flight.Slot;
        }
        item.Node.SetParent(GetHolder().Node);
        (item.Node.Angles, item.Node.LocalPosition, item.Node.Scale) = (Vector3.Zero, slot, new(TileScale));
        item.Node.SetLast();
        item.CatchesPointer = true;
        // Others came in meanwhile, and it hadn't made room for them yet.
        if (GetHolder().GetTileLocalPos(_items.IndexOf(item)) is var own && own != slot) await Move(item, own, moveDuration);
    }

    async Task Fly(MahjongItem item, Func<Vector3> end)
    {
        item.CatchesPointer = false;
        item.Node.SetParent(_animationRoot);
        item.Node.Angles = Vector3.Zero;
        if (_animationCanvas is not null) item.UpdateMoveOrder(_animationCanvas.Order);
        item.EnableTrail();
        switch (GameUtility.GetFlyGroup())
        {
            case 1: await MahjongHolderAnimation.PlayFlyAnimGroupA(item.Node, end, flyDuration, TileScale); break;
            case 2: await MahjongHolderAnimation.PlayFlyAnimGroupB(item.Node, end, flyDuration, TileScale, item.uiStyle); break;
            default:
                _ = item.Node.ScaleTo(TileScale, flyDuration);
                await MahjongHolderAnimation.PlayFlyAnim(item.Node, end, flyDuration);
                break;
        }
        item.DisableTrail().Forget();
    }

    Vector3 SlotInWorld(Vector3 slot) => new(GetHolder().Node.ToWorld(new(slot.X, slot.Y)), 0);
}
