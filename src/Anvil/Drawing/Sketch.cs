using System.Numerics;
using SkiaSharp;

namespace Anvil;

/// <summary>
/// What a window shows at one moment: the strokes of all things on it, from the lowest to the highest. Two sketches tell what has
/// changed between them, and each can be painted in part. What has settled is painted apart from the rest, as a backdrop that stays.
/// </summary>
sealed class Sketch
{
    /// <summary>What one graphic shows.</summary>
    struct Thing
    {
        public Graphic Graphic;
        /// <summary>Where it may be seen, and where it is.</summary>
        public SKRectI Open, Bounds;
        public int FirstStroke, Strokes, FirstDot, Dots;
        /// <summary>Its place in the sketch before; negative when it wasn't there.</summary>
        public int Before;
        /// <summary>For so many sketches nothing has changed in it or under it.</summary>
        public int Calm;
        /// <summary>It is part of the backdrop.</summary>
        public bool Settled;
    }

    /// <summary>So many shades of a fading thing count as one pixel of a moving one.</summary>
    const float ShadesToPixel = 8;

    /// <summary>What changes again soon isn't worth painting twice.</summary>
    const int CalmToSettle = 3;

    Thing[] _things = new Thing[256];
    Stroke[] _strokes = new Stroke[512];
    Dot[] _dots = new Dot[256];
    readonly List<(SKRectI Bounds, int Calm)> _unsettled = [];
    int _count, _strokeCount, _dotCount;
    SKRectI _window;
    SKColor _ground;
    float _left, _top, _right, _bottom;

    public void Clear(SKRectI window, SKColor ground)
    {
        // Nothing that is gone is to be kept alive from here.
        Array.Clear(_things, 0, _count);
        Array.Clear(_strokes, 0, _strokeCount);
        (_count, _strokeCount, _dotCount, _window, _ground) = (0, 0, 0, window, ground);
    }

    /// <summary>The strokes from here on are those of this thing.</summary>
    public void Begin(Graphic graphic, SKRectI open)
    {
        if (_count == _things.Length) Array.Resize(ref _things, 2 * _count);
        _things[_count] = new() { Graphic = graphic, Open = open, FirstStroke = _strokeCount, FirstDot = _dotCount };
        (_left, _top, _right, _bottom) = (float.MaxValue, float.MaxValue, float.MinValue, float.MinValue);
    }

    /// <summary>Keeps what was begun, if there is anything to see.</summary>
    public void Keep()
    {
        ref var thing = ref _things[_count];
        // A rim for soft edges. What is far outside doesn't fit into whole numbers.
        if (_left < _right && _top < _bottom)
            thing.Bounds = SKRectI.Intersect(thing.Open, new(
                Whole(MathF.Floor(_left) - 1), Whole(MathF.Floor(_top) - 1), Whole(MathF.Ceiling(_right) + 1), Whole(MathF.Ceiling(_bottom) + 1)));
        if (thing.Bounds.IsEmpty)
        {
            Drop();
            return;
        }
        (thing.Strokes, thing.Dots) = (_strokeCount - thing.FirstStroke, _dotCount - thing.FirstDot);
        _count++;

        static int Whole(float value) => (int)Math.Clamp(value, -1e6f, 1e6f);
    }

    public void Drop()
    {
        ref var thing = ref _things[_count];
        (_strokeCount, _dotCount) = (thing.FirstStroke, thing.FirstDot);
        thing = default;
    }

    public void AddDot(in Dot dot)
    {
        if (_dotCount == _dots.Length) Array.Resize(ref _dots, 2 * _dotCount);
        _dots[_dotCount++] = dot;
    }

    /// <summary>Adds a stroke; its dots are the last ones added.</summary>
    public void Add(in Stroke stroke)
    {
        if (_strokeCount == _strokes.Length) Array.Resize(ref _strokes, 2 * _strokeCount);
        _strokes[_strokeCount++] = stroke.Dots == 0 ? stroke : stroke with { FirstDot = _dotCount - stroke.Dots - _things[_count].FirstDot };
        switch (stroke.Kind)
        {
            case StrokeKind.Picture or StrokeKind.Stretched or StrokeKind.Middle or StrokeKind.Plain:
                Reach(stroke.Place, new(stroke.Area.Left, stroke.Area.Top), new(stroke.Area.Width, 0), new(0, stroke.Area.Height));
                break;
            case StrokeKind.Swarm:
                foreach (ref readonly var dot in _dots.AsSpan(_dotCount - stroke.Dots, stroke.Dots))
                    Reach(stroke.Place, dot.Place, dot.Way * stroke.Picture!.Size.X, new Vector2(-dot.Way.Y, dot.Way.X) * stroke.Picture.Size.Y);
                break;
            case StrokeKind.Band:
                foreach (ref readonly var dot in _dots.AsSpan(_dotCount - stroke.Dots, stroke.Dots)) Reach(stroke.Place, dot.Place, default, default);
                break;
        }
    }

    /// <summary>Adds the areas in which this sketch doesn't look as the one before, which was compared in its turn.</summary>
    /// <param name="backdrop">The same for the backdrop.</param>
    /// <returns>The pixels that the fastest thing has gone; endless for what is new, gone or another.</returns>
    public float Compare(Sketch before, Areas changes, Areas backdrop)
    {
        var way = 0f;
        if (_window != before._window || _ground != before._ground)
        {
            changes.Add(_window);
            backdrop.Add(_window);
            before = new();
        }
        for (var i = 0; i < _count; i++)
        {
            ref var thing = ref _things[i];
            thing.Before = before.PlaceOf(thing.Graphic);
            thing.Graphic.PlaceInSketch = i;
        }
        // Things that are in both in the same order, and equal, leave their pixels as they are.
        var passed = 0;
        for (var i = 0; i < _count; i++)
        {
            ref var thing = ref _things[i];
            while (passed < thing.Before && !Waits(before._things[passed].Graphic, i, thing.Before - passed)) Pass();
            if (thing.Before != passed)
            {
                changes.Add(thing.Bounds);
                way = float.PositiveInfinity;
                continue;
            }
            ref var there = ref before._things[passed++];
            if (LooksAs(thing, before, there))
            {
                (thing.Calm, thing.Settled) = (there.Calm + 1, there.Settled);
                continue;
            }
            changes.Add(there.Bounds);
            changes.Add(thing.Bounds);
            if (there.Settled) backdrop.Add(there.Bounds);
            way = MathF.Max(way, WayFrom(before, there, thing));
        }
        while (passed < before._count) Pass();
        Settle(backdrop);
        return way;

        void Pass()
        {
            ref var gone = ref before._things[passed++];
            changes.Add(gone.Bounds);
            if (gone.Settled) backdrop.Add(gone.Bounds);
            way = float.PositiveInfinity;
        }
    }

    /// <summary>Paints one area of the window anew, on what the backdrop shows there.</summary>
    public void Paint(SKCanvas canvas, SKRectI area, Brush brush, Backdrop? backdrop = null) => Paint(canvas, area, brush, settled: false, backdrop);

    /// <summary>Paints one area of the backdrop.</summary>
    public void PaintBackdrop(SKCanvas canvas, SKRectI area, Brush brush) => Paint(canvas, area, brush, settled: true, null);

    void Paint(SKCanvas canvas, SKRectI area, Brush brush, bool settled, Backdrop? backdrop)
    {
        var whole = canvas.Save();
        canvas.ResetMatrix();
        canvas.ClipRect(area);
        if (backdrop is null) canvas.Clear(_ground);
        else backdrop.CopyTo(canvas);
        var open = area;
        var closed = -1;
        for (var i = 0; i < _count; i++)
        {
            ref var thing = ref _things[i];
            if (thing.Settled != settled || !thing.Bounds.IntersectsWith(area)) continue;
            if (thing.Open != open)
            {
                open = thing.Open;
                if (closed >= 0) canvas.RestoreToCount(closed);
                canvas.ResetMatrix();
                closed = canvas.Save();
                canvas.ClipRect(open);
            }
            var saved = canvas.SaveCount;
            try
            {
                var dots = _dots.AsSpan(thing.FirstDot, thing.Dots);
                foreach (ref readonly var stroke in _strokes.AsSpan(thing.FirstStroke, thing.Strokes))
                    brush.Paint(canvas, stroke, dots.Slice(stroke.FirstDot, stroke.Dots));
            }
            catch (Exception exception)
            {
                canvas.RestoreToCount(saved);
                Sketch.Report(thing.Graphic, exception);
            }
        }
        canvas.RestoreToCount(whole);
    }

    /// <summary>One report, not ninety a second: what can't be drawn is drawn no more.</summary>
    public static void Report(Graphic graphic, Exception exception)
    {
        graphic.Enabled = false;
        Journal.Exception(exception, $"Drawing '{graphic.Node}'");
    }

    int PlaceOf(Graphic graphic) => graphic.PlaceInSketch is >= 0 and var place && place < _count && _things[place].Graphic == graphic ? place : -1;

    /// <summary>
    /// Whether a thing of the sketch before is still to come, and not further on than another whose turn it is: when two have changed
    /// places, the one that went further counts as new, and all between them stay.
    /// </summary>
    bool Waits(Graphic graphic, int from, int most) => PlaceOf(graphic) - from is >= 0 and var ahead && ahead <= most;

    /// <summary>
    /// Works out what belongs to the backdrop now, and adds the areas where that isn't as before. Whatever changes keeps all that lies on
    /// it from settling, so that the order of things stays.
    /// </summary>
    void Settle(Areas backdrop)
    {
        _unsettled.Clear();
        for (var i = 0; i < _count; i++)
        {
            ref var thing = ref _things[i];
            foreach (var (bounds, calm) in _unsettled)
                if (calm < thing.Calm && bounds.IntersectsWith(thing.Bounds)) thing.Calm = calm;
            var settled = thing.Calm >= CalmToSettle;
            if (!settled) _unsettled.Add((thing.Bounds, thing.Calm));
            if (settled == thing.Settled) continue;
            thing.Settled = settled;
            backdrop.Add(thing.Bounds);
        }
    }

    bool LooksAs(in Thing thing, Sketch other, in Thing there) =>
        thing.Open == there.Open
        && _strokes.AsSpan(thing.FirstStroke, thing.Strokes).SequenceEqual(other._strokes.AsSpan(there.FirstStroke, there.Strokes))
        && _dots.AsSpan(thing.FirstDot, thing.Dots).SequenceEqual(other._dots.AsSpan(there.FirstDot, there.Dots));

    /// <summary>How far the thing has gone since then, if it only went and changed its colour.</summary>
    float WayFrom(Sketch before, in Thing there, in Thing thing)
    {
        if (thing.Strokes != there.Strokes || thing.Dots > 0 || there.Dots > 0) return float.PositiveInfinity;
        var way = 0f;
        for (var i = 0; i < thing.Strokes; i++)
        {
            ref var now = ref _strokes[thing.FirstStroke + i];
            ref var then = ref before._strokes[there.FirstStroke + i];
            if (now == then) continue;
            if (now with { Place = then.Place, Color = then.Color, PixelScale = then.PixelScale } != then) return float.PositiveInfinity;
            var (area, a, b) = (now.Area, now.Place, then.Place);
            foreach (var corner in (ReadOnlySpan<Vector2>)[new(area.Left, area.Top), new(area.Right, area.Top), new(area.Left, area.Bottom), new(area.Right, area.Bottom)])
                way = MathF.Max(way, Vector2.Distance(Vector2.Transform(corner, a), Vector2.Transform(corner, b)));
            way = MathF.Max(way, Math.Abs(now.Color.Alpha - then.Color.Alpha) / ShadesToPixel);
        }
        return way;
    }

    void Reach(in Matrix3x2 place, Vector2 corner, Vector2 across, Vector2 down)
    {
        corner = Vector2.Transform(corner, place);
        (across, down) = (Vector2.TransformNormal(across, place), Vector2.TransformNormal(down, place));
        _left = MathF.Min(_left, corner.X + MathF.Min(across.X, 0) + MathF.Min(down.X, 0));
        _top = MathF.Min(_top, corner.Y + MathF.Min(across.Y, 0) + MathF.Min(down.Y, 0));
        _right = MathF.Max(_right, corner.X + MathF.Max(across.X, 0) + MathF.Max(down.X, 0));
        _bottom = MathF.Max(_bottom, corner.Y + MathF.Max(across.Y, 0) + MathF.Max(down.Y, 0));
    }
}
