/*
 * Cuts a laid out label into one picture per visible letter, each with its place in the text and
 * its area. The pictures are made on first demand and kept until the label forgets its layout,
 * which disposes them; callers must not hold on to them beyond that.
 */
using SkiaSharp;
using Topten.RichTextKit;

namespace Anvil;

/// <summary>The letters by themselves, for effects that move them.</summary>
public partial class Label
{
    /// <param name="At">Where it stands in the shown text.</param>
    internal readonly record struct Letter(int At, Picture Picture, SKRect Area);

    List<Letter>? _letters;

    /// <summary>Each letter in white with the label's outline, and how long the text is with its spaces.</summary>
    internal (IReadOnlyList<Letter> Letters, int Count) Letters()
    {
        // LaidOut comes first: when the size has changed it drops the old letters, so the cache
        // below can be trusted.
        if (LaidOut() is not { } block) return ([], 0);
        return (_letters ??= DrawLetters(block), block.Length);
    }

    List<Letter> DrawLetters(TextBlock block)
    {
        var letters = new List<Letter>();
        using var fill = new SKPaint { IsAntialias = true, Color = SKColors.White };
        using var outline = new SKPaint
        {
            IsAntialias = true, Style = SKPaintStyle.StrokeAndFill, StrokeWidth = 2 * _outlineWidth, StrokeJoin = SKStrokeJoin.Round, Color = _outline.ToSkia(),
        };
        var corner = Corner(block);
        foreach (var run in block.FontRuns)
            for (int first = 0, end; first < run.Glyphs.Length; first = end)
            {
                // Marks belong to the letter that carries them.
                for (end = first + 1; end < run.Glyphs.Length && run.Clusters[end] == run.Clusters[first];) end++;
                var at = run.Clusters[first];
                // Clusters count from the start of the whole text, the run's code points from the
                // run's own start.
                if (run.CodePoints[at - run.Start] is ' ' or '\t' or '\n' or '\r') continue;
                // The letter ends at the nearest higher cluster. All are searched because they
                // descend in right-to-left runs. With clusters 0, 0, 2 the first letter spans 0 to
                // 2.
                var next = run.End;
                foreach (var other in run.Clusters.AsSpan())
                    if (other > at && other < next) next = other;
                var (min, max) = AreaOf(at, next);
                // Y points up in the node and down in the picture, so top and bottom swap signs.
                var area = new SKRect(min.X - Overhang, -max.Y - Overhang, max.X + Overhang, -min.Y + Overhang);
                using var recorder = new SKPictureRecorder();
                var canvas = recorder.BeginRecording(SKRect.Create(area.Width, area.Height));
                // Shifts the text so that this letter's area begins at the picture's 0,0.
                var origin = new SKPoint(corner.X - area.Left, -corner.Y - area.Top);
                if (_outlineWidth > 0) DrawGlyphs(canvas, run, first, end - first, origin, outline);
                DrawGlyphs(canvas, run, first, end - first, origin, fill);
                letters.Add(new(at, new(Node.Name, recorder.EndRecording()), area));
            }
        return letters;
    }

    void ForgetLetters()
    {
        foreach (var letter in _letters ?? []) letter.Picture.Dispose();
        _letters = null;
    }
}
