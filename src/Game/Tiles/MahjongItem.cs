using System.Numerics;
using Anvil;
using Tilewren.Rules;
using WrynFramework;

namespace MainGame;

/// <summary>
/// A tile on the screen. It shows what its <see cref="Tilewren.Rules.Tile"/> is and answers the player's touch; what a move does,
/// the board decides. Motions of the tile's own move its face; the node itself belongs to the board and the tray.
/// </summary>
public sealed partial class MahjongItem : Component
{
    public const string Pool = "MahjongPool", PoolLowerLeft = "MahjongPoolLowerLeft";

    /// <summary>The width of a tile that isn't scaled, its side included.</summary>
    const float Width = 242;

    // The parts of the template.
    public Node content = null!;
    public Node back = null!;
    public Group canvas = null!;
    public Image icon = null!;
    public Image shadow = null!;
    public Image mask = null!;
    public Canvas shadowCanvas = null!;
    public MahjongLockAnim locked = null!;
    public GameCardUIStyle uiStyle = null!;

    Node? _layer;
    Vector2 _place;
    int _order;
    int _topSortingOrder;
    float _scale = 1;

    /// <summary>What the rules know of the tile. It is there once the board has called <see cref="Init"/>.</summary>
    public Tile Tile { get; private set; } = null!;

    /// <summary>The pool that the tile goes back to.</summary>
    [NotAuthored] public string PoolName { get; set; } = Pool;

    /// <summary>Where the tile flies back to when it isn't taken.</summary>
    public Vector3 OriginPosition => new(_layer!.ToWorld(_place), 0);

    public int Id => Tile.Id;
    public int IconId => Tile.IconId;
    public int Row => Tile.Row;
    public int Col => Tile.Col;
    public int Layer => Tile.Layer;
    /// <summary>A tile under way lets touches through to the board below it.</summary>
    [NotAuthored] public bool CatchesPointer { get => canvas.CatchesPointer; set => canvas.CatchesPointer = value; }

    /// <summary>
    /// Makes a node from the pool this tile. The board has put the node in its place before, and calls
    /// <see cref="InitPosition"/> after.
    /// </summary>
    /// <param name="middle">Tiles of smaller columns come in from the left.</param>
    /// <param name="order">The sorting order of the tile's layer.</param>
    /// <param name="scale">The size of the board's tiles.</param>
    /// <param name="topOrder">The sorting order above the whole board.</param>
    public void Init(Tile tile, int middle, int order, float scale, int topOrder)
    {
        KillAllAnim();
        (Tile, _layer) = (tile, Node.Parent);
        (_order, _topSortingOrder, _scale, _state) = (order, topOrder, scale, MahjongState.None);
        ForgetTouch();

        Node.Angles = Vector3.Zero;
        Node.Scale = new(scale);
        content.Scale = Vector3.One;
        content.Angles = Vector3.Zero;
        shadow.Color = Color.White.WithAlpha(0);
        // Beside the screen.
        content.LocalPosition = new(tile.Col < middle ? -Stage.Size.X : Stage.Size.X, 0, 0);
        (canvas.Alpha, CatchesPointer) = (1, true);
        PlayInitMaskFade();
        bonework.Node.Active = false;
        ForceDisableTrail();
        HideEndLight();

        Replace();
        SetShadowVisible(true);
        UpdateLayerOrder();
    }

    /// <summary>Remembers the place where the tile belongs.</summary>
    public void InitPosition() => _place = new(Node.LocalPosition.X, Node.LocalPosition.Y);

    /// <summary>Gives the tile back to its pool.</summary>
    public void DoDestroy()
    {
        KillAllAnim();
        ForceDisableTrail();
        HideEndLight();
        CleanEvents();
        SceneNodePoolMgr.S.Recycle(PoolName, Node);
    }

    /// <summary>A tile that has become free loses its dimming; one that is still blocked keeps it.</summary>
    public void UpdateBlockState()
    {
        if (Touchable) ClearMask();
    }

    /// <summary>Hangs the tile back into its layer. Answers whether it had left it.</summary>
    public bool ReturnToLayer()
    {
        if (Node.Parent == _layer) return false;
        Node.SetParent(_layer);
        // The board may have grown meanwhile.
        Node.Scale = new(_scale);
        UpdateLayerOrder();
        return true;
    }

    /// <summary>The tile lies in its layer.</summary>
    public void UpdateLayerOrder() => UpdateMoveOrder(_order);

    /// <summary>The tile is on another layer, such as the one that tiles fly on. Its shadow falls below all of that layer.</summary>
    public void UpdateMoveOrder(int order)
    {
        shadowCanvas.Order = order - 1;
        locked.Init(order + 1);
    }

    public void SetShadowVisible(bool visible) => shadowCanvas.Node.Active = visible;

    public bool IsCovered() => Tile.IsCovered;

    /// <summary>The lower left and the upper right corner.</summary>
    public (Vector2 Min, Vector2 Max) GetWorldCorners() => (Node.ToWorld(Node.Rect.Min), Node.ToWorld(Node.Rect.Max));

    /// <summary>The two overlap on the screen.</summary>
    public bool CheckIntersect(MahjongItem item)
    {
        var (own, other) = (GetWorldCorners(), item.GetWorldCorners());
        return own.Min.X < other.Max.X && other.Min.X < own.Max.X && own.Min.Y < other.Max.Y && other.Min.Y < own.Max.Y;
    }

    protected override void OnCreate() =>
        bonework.Skin = ABTestMgr.S.GetABTestGroup(ABTestMgr.TEST_Selected) == 2 ? "bonework2" : "bonework";

    protected override void OnDisable()
    {
        ForgetTouch();
        ForceDisableTrail();
    }

    protected override void OnDestroy() => CleanEvents();

    // Others may announce these steps; a tile has nothing to do then.
    public void PlayEnterAnim() { }
    public void ShowMahjong() { }
    public void CleanAllAnim() { }
    public void ResetEffectCanvas(Particles? effect) { }

    void ClearMask()
    {
        mask.StopTweens();
        mask.Color = Color.Black.WithAlpha(0);
    }
}
