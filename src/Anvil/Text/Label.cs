using System.Numerics;
using System.Text;
using SkiaSharp;
using Topten.RichTextKit;

namespace Anvil;

public enum TextAlign { Start, Center, End }

/// <summary>
/// Shows a text in the node's rectangle. Laying out is dear, so what was laid out and drawn is kept until text, style or width
/// changes.
/// </summary>
public partial class Label : Graphic
{
    /// <summary>Only measures; laid out anew each time, a block keeps its memory.</summary>
    static readonly TextBlock Measure = new() { FontMapper = Fonts.Shared };

    TextBlock? _block;
    bool _laidOut;
    List<Markup.Link> _links = [];
    Picture? _drawn;
    SKRect _ink;
    Vector2 _laidOutFor, _preferred;
    float? _preferredFor;
    string _text = "";
    float _size = 48, _minSize, _outlineWidth;
    int _weight = 700, _maxLines;
    bool _wrap = true, _tags = true;
    TextAlign _align = TextAlign.Center, _verticalAlign = TextAlign.Center;
    Color _drawnColor, _outline = Color.Black;
    Color[] _gradient = [];

    public virtual string Text { get => _text; set => Set(ref _text, value ?? ""); }
    public float FontSize { get => _size; set => Set(ref _size, value); }
    /// <summary>When the text is too large for the rectangle it shrinks down to this size; 0 keeps the size.</summary>
    public float MinSize { get => _minSize; set => Set(ref _minSize, value); }
    public int Weight { get => _weight; set => Set(ref _weight, value); }
    public TextAlign Align { get => _align; set => Set(ref _align, value); }
    public TextAlign VerticalAlign { get => _verticalAlign; set => Set(ref _verticalAlign, value); }
    public bool Wrap { get => _wrap; set => Set(ref _wrap, value); }
    /// <summary>Cuts the text with an ellipsis after so many lines; 0 shows all.</summary>
    public int MaxLines { get => _maxLines; set => Set(ref _maxLines, value); }
    /// <summary>Whether tags such as &lt;b&gt; are heeded or shown.</summary>
    public bool Tags { get => _tags; set => Set(ref _tags, value); }
    public Color OutlineColor { get => _outline; set => Set(ref _outline, value); }
    /// <summary>How far the outline reaches beyond the letters.</summary>
    public float OutlineWidth { get => _outlineWidth; set => Set(ref _outlineWidth, value); }
    /// <summary>Colours over the letters: two from top to bottom, or four for the corners, row by row.</summary>
    public Color[] Gradient { get => _gradient; set => Set(ref _gradient, value ?? []); }

    /// <summary>Whether all of the text has its place in the rectangle, if need be at <see cref="MinSize"/>.</summary>
    public bool HasRoom => LaidOut() is not { } block || Fits(block, Node.Rect.Size);

    /// <summary>The size of the whole text, on one line or wrapped to the rectangle's width.</summary>
    public override Vector2 PreferredSize
    {
        get
        {
            if (_text.Length == 0) return new(0, _size * 1.36f);
            var width = _wrap ? Node.Rect.Width : 0;
            if (_preferredFor != width)
            {
                Fill(Measure, _size, _wrap ? width : null);
                (_preferredFor, _preferred) = (width, new(MathF.Ceiling(Measure.MeasuredWidth), MathF.Ceiling(Measure.MeasuredHeight)));
            }
            return _preferred;
        }
    }

    protected internal override float Overhang => _outlineWidth + _size / 4;

    /// <summary>The name of the link under this point of the node's own space.</summary>
    public string? LinkAt(Vector2 local)
    {
        var block = LaidOut();
        if (block is null) return null;
        var corner = Corner(block);
        var at = block.HitTest(local.X - corner.X, corner.Y - local.Y).OverCodePointIndex;
        foreach (var link in _links)
            if (at >= link.Start && at < link.End) return link.Name;
        return null;
    }

    /// <summary>The corners, in the node's own space, of the letters from one place of the shown text to another.</summary>
    public (Vector2 Min, Vector2 Max) AreaOf(int start, int end)
    {
        var block = LaidOut();
        if (block is null) return default;
        var corner = Corner(block);
        float left = float.MaxValue, right = float.MinValue, top = float.MaxValue, bottom = float.MinValue;
        foreach (var run in block.FontRuns)
        {
            int from = Math.Max(start, run.Start), to = Math.Min(end, run.End);
            if (from >= to) continue;
            float a = run.GetXCoordOfCodePointIndex(from), b = run.GetXCoordOfCodePointIndex(to);
            (left, right) = (MathF.Min(left, MathF.Min(a, b)), MathF.Max(right, MathF.Max(a, b)));
            (top, bottom) = (MathF.Min(top, run.Line.YCoord), MathF.Max(bottom, run.Line.YCoord + run.Line.Height));
        }
        return left > right ? default : (new(corner.X + left, corner.Y - bottom), new(corner.X + right, corner.Y - top));
    }

    protected internal override void Draw(Painter painter)
    {
        if (LaidOut() is not { FontRuns.Count: > 0 } block) return;
        if (_drawn is null || _drawnColor != Color.WithAlpha(1)) Record(block);
        var corner = Corner(block);
        painter.Draw(_drawn!, SKRect.Create(corner.X + _ink.Left, -corner.Y + _ink.Top, _ink.Width, _ink.Height));
    }

    protected override void OnDestroy() => Forget();

    void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        _preferredFor = null;
        Forget();
    }

    void Forget()
    {
        _laidOut = false;
        _drawn?.Dispose();
        _drawn = null;
        ForgetLetters();
    }

    /// <summary>The upper left corner of the text's box in the node's own space, y up.</summary>
    Vector2 Corner(TextBlock block)
    {
        Vector2 min = Node.Rect.Min, max = Node.Rect.Max;
        var spare = max.Y - min.Y - block.MeasuredHeight;
        return new(min.X + (max.X - min.X - LineWidth(block)) * Share(_align), max.Y - spare * Share(_verticalAlign));
    }

    /// <summary>The room in which the lines are aligned.</summary>
    float LineWidth(TextBlock block) => block.MaxWidth ?? Node.Rect.Width;

    static float Share(TextAlign align) => align switch { TextAlign.Start => 0, TextAlign.Center => 0.5f, _ => 1 };

    TextBlock? LaidOut()
    {
        if (_text.Length == 0) return null;
        var size = Node.Rect.Size;
        _block ??= new() { FontMapper = Fonts.Shared };
        if (_laidOut && _laidOutFor == size) return _block;
        Forget();
        (_laidOut, _laidOutFor) = (true, size);
        var fontSize = _size;
        _links = Fill(_block, fontSize, size.X);
        // Each try costs a layout: go down in steps that nobody sees.
        while (_minSize > 0 && fontSize > _minSize && !Fits(_block, size))
        {
            fontSize = MathF.Max(_minSize, fontSize * 0.93f);
            _links = Fill(_block, fontSize, size.X);
        }
        if (_wrap && _align == TextAlign.Center) Balance(_block, fontSize);
        return _block;
    }

    bool Fits(TextBlock block, Vector2 size)
    {
        if (block.MeasuredHeight > size.Y || block.MeasuredLength < block.Length) return false;
        if (!_wrap) return block.MeasuredWidth <= size.X;
        // A word that is wider than the line gets broken: smaller is better.
        return !BreaksWords(block);
    }

    /// <summary>Makes two or three lines about equally long: as narrow as they can be without becoming more.</summary>
    void Balance(TextBlock block, float fontSize)
    {
        var lines = block.Lines.Count;
        if (lines is < 2 or > 3 || block.MeasuredLength < block.Length || BreaksWords(block)) return;
        float wide = block.MaxWidth!.Value, narrow = wide / lines;
        while (wide - narrow > 10)
        {
            var middle = (wide + narrow) / 2;
            _links = Fill(block, fontSize, middle);
            if (block.Lines.Count > lines || BreaksWords(block)) narrow = middle;
            else wide = middle;
        }
        _links = Fill(block, fontSize, wide);
    }

    static bool BreaksWords(TextBlock block)
    {
        foreach (var line in block.Lines)
            if (line.End < block.MeasuredLength && line.Runs.Count > 0 && !EndsWord(block, line.End - 1)) return true;
        return false;
    }

    /// <summary>Japanese and Korean lines may end after any letter, but are easier to read when they end between words.</summary>
    static void KeepWords(TextBlock block)
    {
        for (var i = 0; i < block.Lines.Count - 1; i++)
        {
            var (start, at) = (block.Lines[i].Start, block.Lines[i].End - 1);
            if (EndsWord(block, at)) continue;
            while (at > start && !IsGap(LetterAt(block, at))) at--;
            if (at == start) continue;
            block.DeleteText(at, 1);
            block.InsertText(at, "\n");
        }
    }

    /// <summary>Whether a line may end after this letter.</summary>
    static bool EndsWord(TextBlock block, int at) =>
        LetterAt(block, at) is var letter && (letter is '\n' or '-' || IsGap(letter) || letter > 0x2000 && !Rune.IsLetter(new(letter)));

    /// <summary>A space, or the mark of no width between words of scripts without spaces.</summary>
    static bool IsGap(int letter) => letter is ' ' or 0x200B;

    static int LetterAt(TextBlock block, int at)
    {
        foreach (var run in block.FontRuns)
            if (at >= run.Start && at < run.End) return run.CodePoints[at - run.Start];
        return '\n';
    }

    /// <summary>Lays the text out. Gives the links in it.</summary>
    List<Markup.Link> Fill(TextBlock block, float size, float? width)
    {
        var style = new Style { FontSize = size, FontWeight = _weight, TextColor = SKColors.White };
        block.Clear();
        block.BaseDirection = TextDirection.Auto;
        block.Alignment = _align switch { TextAlign.Start => TextAlignment.Auto, TextAlign.Center => TextAlignment.Center, _ => TextAlignment.Right };
        block.MaxLines = _maxLines > 0 ? _maxLines : null;
        block.MaxWidth = _wrap && width is { } limit ? MathF.Max(limit, 1) : null;
        block.RenderWidth = _wrap ? null : width;
        List<Markup.Link> links = [];
        if (_tags) links = Markup.Fill(block, _text, style);
        else block.AddText(_text, style);
        if (_wrap && width is not null) KeepWords(block);
        return links;
    }

    /// <summary>
    /// Keeps the text as a drawing: outline below, letters above. The letters' own colours from tags stand, white ones take the
    /// label's colour or gradient.
    /// </summary>
    void Record(TextBlock block)
    {
        _drawn?.Dispose();
        _drawnColor = Color.WithAlpha(1);
        // No larger than the letters: whatever is drawn costs by its area.
        _ink = InkOf(block, _outlineWidth + 1);
        using var recorder = new SKPictureRecorder();
        var canvas = recorder.BeginRecording(SKRect.Create(_ink.Width, _ink.Height));
        var origin = new SKPoint(-_ink.Left, -_ink.Top);
        if (_outlineWidth > 0) Stroke(canvas, block, origin, _outlineWidth, _outline.ToSkia());

        using var layer = new SKPaint();
        if (_gradient.Length == 0) layer.ColorFilter = SKColorFilter.CreateBlendMode(_drawnColor.ToSkia(), SKBlendMode.Modulate);
        canvas.SaveLayer(layer);
        block.Paint(canvas, origin, new TextPaintOptions { Edging = SKFontEdging.Antialias, SubpixelPositioning = true });
        if (_gradient.Length > 0) PaintGradient(canvas, block, origin);
        canvas.Restore();
        _drawn = new(Node.Name, recorder.EndRecording());
    }

    /// <summary>What the letters cover of the text's box, with a rim.</summary>
    static SKRect InkOf(TextBlock block, float rim)
    {
        var ink = SKRect.Empty;
        foreach (var run in block.FontRuns)
        {
            using var font = new SKFont(run.Typeface, run.Style.FontSize);
            var glyphs = run.Glyphs.AsSpan();
            var bounds = new SKRect[glyphs.Length];
            font.GetGlyphWidths(glyphs, new float[glyphs.Length], bounds);
            for (var i = 0; i < bounds.Length; i++)
            {
                bounds[i].Offset(run.GlyphPositions[i]);
                if (bounds[i].IsEmpty) continue;
                if (ink.IsEmpty) ink = bounds[i];
                else ink.Union(bounds[i]);
            }
        }
        return new(MathF.Floor(ink.Left - rim), MathF.Floor(ink.Top - rim), MathF.Ceiling(ink.Right + rim), MathF.Ceiling(ink.Bottom + rim));
    }

    static void Stroke(SKCanvas canvas, TextBlock block, SKPoint origin, float reach, SKColor color)
    {
        using var paint = new SKPaint
        {
            IsAntialias = true, Style = SKPaintStyle.StrokeAndFill, StrokeWidth = 2 * reach, StrokeJoin = SKStrokeJoin.Round, Color = color,
        };
        foreach (var run in block.FontRuns) DrawGlyphs(canvas, run, 0, run.Glyphs.Length, origin, paint);
    }

    static void DrawGlyphs(SKCanvas canvas, FontRun run, int first, int count, SKPoint origin, SKPaint paint)
    {
        if (count == 0) return;
        using var font = new SKFont(run.Typeface, run.Style.FontSize) { Subpixel = true };
        using var builder = new SKTextBlobBuilder();
        var buffer = builder.AllocatePositionedRun(font, count);
        buffer.SetGlyphs(run.Glyphs.AsSpan().Slice(first, count));
        buffer.SetPositions(run.GlyphPositions.AsSpan().Slice(first, count));
        using var blob = builder.Build();
        if (blob is not null) canvas.DrawText(blob, origin.X, origin.Y, paint);
    }

    void PaintGradient(SKCanvas canvas, TextBlock block, SKPoint origin)
    {
        var (a, b, c, d) = _gradient.Length >= 4
            ? (_gradient[0], _gradient[1], _gradient[2], _gradient[3])
            : (_gradient[0], _gradient[0], _gradient[^1], _gradient[^1]);
        var margin = Overhang;
        float left = origin.X + MathF.Max(LineWidth(block) - block.MeasuredWidth, 0) * Share(_align), right = left + block.MeasuredWidth;
        float top = origin.Y, bottom = top + block.MeasuredHeight;
        // The letters fill about the middle half of the line: let them show all of the range.
        var lead = block.MeasuredHeight / block.Lines.Count * 0.22f;
        SKPoint[] corners = [new(left, top + lead), new(right, top + lead), new(left, bottom - lead), new(right, bottom - lead)];
        using var paint = new SKPaint { BlendMode = SKBlendMode.SrcATop };
        canvas.Save();
        paint.Color = a.ToSkia();
        canvas.DrawRect(new(left - margin, 0, right + margin, top + lead), paint);
        paint.Color = c.ToSkia();
        canvas.DrawRect(new(left - margin, bottom - lead, right + margin, bottom + margin), paint);
        paint.Color = SKColors.White;
        canvas.DrawVertices(SKVertexMode.TriangleStrip, corners, null, [a.ToSkia(), b.ToSkia(), c.ToSkia(), d.ToSkia()], SKBlendMode.Dst, null, paint);
        canvas.Restore();
    }
}
