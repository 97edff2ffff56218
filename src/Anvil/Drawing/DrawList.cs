using System.Numerics;
using SkiaSharp;

namespace Anvil;

/// <summary>
/// All that the screen shows, from the lowest to the highest. The pointer goes through the same list from its end.
/// It is worked out anew only when the tree, a switch or an order changed.
/// </summary>
public sealed class DrawList
{
    readonly record struct Item(Graphic Graphic, Canvas? Canvas, Group? Group, Clip? Clip, OnePicture? One, bool Unframed);
    readonly record struct Surroundings(Canvas? Canvas, Group? Group, Clip? Clip, OnePicture? One, bool Unframed, int Place, int Order, int? Base);

    /// <summary>What is fainter can't be seen.</summary>
    const float LeastAlpha = 1 / 512f;

    readonly Painter _painter = new();
    readonly Brush _brush = new();
    readonly Areas _changes = new(), _backdropChanges = new();
    readonly Dictionary<int, OnePicture.Look> _looks = [];
    Sketch _sketch = new(), _shown = new();
    SKSurface? _surface;
    Backdrop? _backdrop;

    /// <summary>Where the last refresh has changed something, and how far things went for it, in units.</summary>
    internal ReadOnlySpan<SKRectI> Changes => _changes.All;
    internal float Way { get; private set; }

    Item[] _items = new Item[256];
    long[] _keys = new long[256];
    int _count;
    /// <summary>How much of the world the window shows.</summary>
    Vector2 _seen = Stage.Size;

    internal bool Stale { get; set; } = true;

    /// <summary>Lies behind everything, and is seen where nothing fills the window.</summary>
    public Color BackColor { get; set; } = Color.Black;

    /// <summary>Draws all of it.</summary>
    internal void Draw(SKSurface surface)
    {
        var window = Note(surface);
        _sketch.Paint(surface.Canvas, window, _brush);
    }

    /// <summary>
    /// Brings a surface up to date that still shows what was drawn on it the last time. Only what has changed is drawn; answers
    /// whether anything has.
    /// </summary>
    internal bool Refresh(SKSurface surface)
    {
        var window = Note(surface);
        _changes.Clear();
        _backdropChanges.Clear();
        Way = _sketch.Compare(_shown, _changes, _backdropChanges) / Fit(window.Size);
        if (surface != _surface)
        {
            _changes.Add(window);
            _backdropChanges.Add(window);
            _backdrop?.Dispose();
            (_surface, _backdrop) = (surface, new(window.Size, _brush.Gpu));
        }
        foreach (var area in _backdropChanges.All) _sketch.PaintBackdrop(_backdrop!.Canvas, area, _brush);
        foreach (var area in _changes.All) _sketch.Paint(surface.Canvas, area, _brush, _backdrop);
        (_shown, _sketch) = (_sketch, _shown);
        return _changes.All.Length > 0;
    }

    /// <summary>Notes what is to be seen on a surface.</summary>
    SKRectI Note(SKSurface surface)
    {
        SortOut();
        var window = surface.Canvas.DeviceClipBounds;
        var scale = Fit(window.Size);
        var view = new Matrix3x2(scale, 0, 0, -scale, window.Width / 2f, window.Height / 2f);
        _seen = new Vector2(window.Width, window.Height) / scale;
        _brush.Gpu = surface.Context as GRContext;
        _sketch.Clear(window, BackColor.ToSkia());
        _painter.Sketch = _sketch;

        Clip? clip = null;
        var unframed = true;
        var open = OpenArea(null, true);
        var shown = window;
        OnePicture? apart = null;
        for (var i = 0; i < _count; i++)
        {
            ref var item = ref _items[i];
            var graphic = item.Graphic;
            var alpha = AlphaOf(item);
            if (alpha < LeastAlpha) continue;

            var node = graphic.Node;
            var fills = item.Clip is null && Fills(node);
            if (item.Clip != clip || (fills || item.Unframed) != unframed)
            {
                (clip, unframed) = (item.Clip, fills || item.Unframed);
                open = OpenArea(clip, unframed);
                Vector2 from = Vector2.Transform(open.Min, view), to = Vector2.Transform(open.Max, view);
                shown = SKRectI.Intersect(window, SKRectI.Round(new(from.X, to.Y, to.X, from.Y)));
            }
            if (item.One is { } one && one != apart)
            {
                if (NoteAsOne(one, i, shown, view) is > 0 and var count)
                {
                    i += count - 1;
                    continue;
                }
                apart = one;
            }
            if (shown.IsEmpty || !Touches(graphic, open)) continue;

            Vector2 low = node.Rect.Min, high = node.Rect.Max;
            if (fills) (low, high) = (Vector2.Min(low, node.Rect.Center - _seen / 2), Vector2.Max(high, node.Rect.Center + _seen / 2));
            _painter.Bounds = new(low.X, -high.Y, high.X, -low.Y);
            _painter.FillsWindow = fills;
            _painter.Alpha = alpha;
            _painter.Begin(node.World, view);
            _sketch.Begin(graphic, shown);
            try
            {
                if (graphic.Effect is { } effect) effect.Draw(graphic, _painter);
                else graphic.Draw(_painter);
                _sketch.Keep();
            }
            catch (Exception exception)
            {
                _sketch.Drop();
                Sketch.Report(graphic, exception);
            }
        }
        return window;
    }

    /// <summary>Notes the images from here on that can be drawn as one picture. Gives their number, or 0 when they go by themselves.</summary>
    int NoteAsOne(OnePicture one, int first, SKRectI shown, in Matrix3x2 view)
    {
        one.Clear();
        var end = first;
        for (; end < _count && _items[end].One == one; end++)
        {
            ref var item = ref _items[end];
            var alpha = AlphaOf(item);
            if (alpha >= LeastAlpha && (Group.AlphaOf(item.Group) < 1 || !one.Add(item.Graphic, alpha))) return 0;
        }
        _painter.Alpha = 1;
        _painter.Begin(one.Node.World, view);
        _sketch.Begin(_items[first].Graphic, shown);
        if (!one.Draw(_painter, _looks))
        {
            _sketch.Drop();
            return 0;
        }
        _sketch.Keep();
        return end - first;
    }

    /// <summary>The topmost thing there that catches the pointer.</summary>
    public Graphic? HitTest(Vector2 world)
    {
        SortOut();
        var isOnScreen = MathF.Abs(world.X) <= Stage.Size.X / 2 && MathF.Abs(world.Y) <= Stage.Size.Y / 2;
        for (var i = _count - 1; i >= 0; i--)
        {
            ref var item = ref _items[i];
            // What waits beside the screen can't be hit through the bars of a wide window.
            if (!isOnScreen && !item.Unframed) continue;
            if (!item.Graphic.CatchesPointer || item.Canvas is not { CatchesPointer: true, Muted: false, Enabled: true }) continue;
            var node = item.Graphic.Node;
            if (!Matrix3x2.Invert(node.World, out var inverse) || !node.Rect.Contains(Vector2.Transform(world, inverse))) continue;
            if (Group.Catches(item.Group) && Clip.Shows(item.Clip, world)) return item.Graphic;
        }
        return null;
    }

    /// <summary>All that can be seen now, from the lowest to the highest.</summary>
    public IEnumerable<Graphic> Visible
    {
        get
        {
            SortOut();
            for (var i = 0; i < _count; i++)
                if (AlphaOf(_items[i]) >= LeastAlpha && Touches(_items[i].Graphic, OpenArea(_items[i].Clip, _items[i].Unframed))) yield return _items[i].Graphic;
        }
    }

    /// <summary>Pixels of the window for one unit of the virtual screen.</summary>
    public static float Fit(SKSizeI window) => MathF.Min(window.Width / Stage.Size.X, window.Height / Stage.Size.Y);

    static float AlphaOf(in Item item) =>
        item.Graphic.Node.Layer == Node.HiddenLayer ? 0 : item.Graphic.Color.A * Group.AlphaOf(item.Group);

    /// <summary>What a clip leaves open of the world, and the virtual screen, or the window for what isn't framed.</summary>
    (Vector2 Min, Vector2 Max) OpenArea(Clip? clip, bool unframed)
    {
        var half = (unframed ? _seen : Stage.Size) / 2;
        if (clip is null) return (-half, half);
        var (min, max) = clip.Area();
        return (Vector2.Max(min, -half), Vector2.Min(max, half));
    }

    /// <summary>Whether it covers the whole virtual screen, and so is to cover the whole window.</summary>
    static bool Fills(Node node)
    {
        if (node.Rect.Size.X < Stage.Size.X || node.Rect.Size.Y < Stage.Size.Y) return false;
        var (low, high) = (Vector2.Transform(node.Rect.Min, node.World), Vector2.Transform(node.Rect.Max, node.World));
        var half = Stage.Size / 2 - Vector2.One;
        return low.X <= -half.X && low.Y <= -half.Y && high.X >= half.X && high.Y >= half.Y;
    }

    static bool Touches(Graphic graphic, in (Vector2 Min, Vector2 Max) open)
    {
        var rect = graphic.Node.Rect;
        var world = graphic.Node.World;
        var middle = Vector2.Transform(rect.Center, world);
        var half = rect.Size / 2 + new Vector2(graphic.Overhang);
        var reach = new Vector2(
            MathF.Abs(half.X * world.M11) + MathF.Abs(half.Y * world.M21),
            MathF.Abs(half.X * world.M12) + MathF.Abs(half.Y * world.M22));
        // What is scaled to nothing isn't there.
        return reach is { X: > 0, Y: > 0 } && middle.X + reach.X > open.Min.X && middle.X - reach.X < open.Max.X
            && middle.Y + reach.Y > open.Min.Y && middle.Y - reach.Y < open.Max.Y;
    }

    void SortOut()
    {
        if (!Stale) return;
        Stale = false;
        var before = _count;
        _count = 0;
        Collect(Stage.Current.Root, default);
        // Most trees are in order as they stand; equal keys can't occur, since each holds its place in the tree.
        for (var i = 1; i < _count; i++)
            if (_keys[i] < _keys[i - 1]) { Array.Sort(_keys, _items, 0, _count); break; }
        if (before > _count) Array.Clear(_items, _count, before - _count);
    }

    void Collect(Node node, Surroundings around)
    {
        if (!node.ActiveInTree) return;
        var components = node.Components;
        for (var i = 0; i < components.Count; i++)
            switch (components[i])
            {
                case Canvas { Enabled: true } canvas:
                    around = around with { Canvas = canvas };
                    if (canvas.Place is { } place) around = around with { Place = place };
                    if (canvas.OwnOrder) around = around with { Order = canvas.Order, Base = canvas.Base };
                    break;
                case Group group:
                    group.Outer = around.Group;
                    around = around with { Group = group };
                    break;
                case Clip { Enabled: true } clip:
                    clip.Outer = around.Clip;
                    around = around with { Clip = clip };
                    break;
                case OnePicture { Enabled: true } one:
                    around = around with { One = one };
                    break;
                case Unframed { Enabled: true }:
                    around = around with { Unframed = true };
                    break;
            }
        for (var i = 0; i < components.Count; i++)
            if (components[i] is Graphic { Enabled: true } graphic) Add(graphic, around);
        var children = node.Children;
        for (var i = 0; i < children.Count; i++) Collect(children[i], around);
    }

    void Add(Graphic graphic, in Surroundings around)
    {
        if (_count == _items.Length)
        {
            Array.Resize(ref _items, _count * 2);
            Array.Resize(ref _keys, _count * 2);
        }
        var order = graphic.Order ?? around.Order;
        // A panel with many sheets gives them large orders, which don't lift anything above all.
        var top = order >= Canvas.TopOrder && (graphic.Order is not null || around.Base is null);
        // Highest bits first: above all sheets or not; the panel's place; the order inside it; the place in the tree.
        long key = top ? 1L << 62 | (long)order << 24 : (long)around.Place << 42 | (long)(order - (around.Base ?? 0) + 0x10000) << 24;
        _keys[_count] = key | (uint)_count;
        _items[_count++] = new(graphic, around.Canvas, around.Group, around.Clip, around.One, around.Unframed);
    }
}
