/*
 * Gives text layout the built-in typeface whose weight is nearest to the style's, whatever family
 * the style names. The faces are loaded once, with the shared instance that the labels' text
 * blocks use.
 */
using SkiaSharp;
using Topten.RichTextKit;

namespace Anvil;

/// <summary>Our own letters for Latin, Greek and Cyrillic; the system's fonts serve the other scripts.</summary>
sealed class Fonts : FontMapper
{
    public static readonly Fonts Shared = new();

    readonly (int Weight, SKTypeface Face)[] _faces =
        [(500, Load("OpenSans-Medium.ttf")), (700, Load("OpenSans-Bold.ttf")), (800, Load("OpenSans-ExtraBold.ttf"))];

    public override SKTypeface TypefaceFromStyle(IStyle style, bool ignoreFontVariants)
    {
        var best = _faces[0];
        // Only a smaller distance wins, so a tie keeps the lighter face: 600 gets the one for 500.
        foreach (var face in _faces)
            if (Math.Abs(face.Weight - style.FontWeight) < Math.Abs(best.Weight - style.FontWeight)) best = face;
        return best.Face;
    }

    static SKTypeface Load(string name)
    {
        using var stream = typeof(Fonts).Assembly.GetManifestResourceStream(name)
            ?? throw new InvalidOperationException($"The font '{name}' isn't built in");
        return SKTypeface.FromStream(stream);
    }
}
