using System.Numerics;
using SkiaSharp;

namespace Anvil;

enum StrokeKind
{
    /// <summary>A picture in an area.</summary>
    Picture,
    /// <summary>A picture whose borders keep their size.</summary>
    Stretched,
    /// <summary>A part from the middle of a picture.</summary>
    Middle,
    /// <summary>A plain area.</summary>
    Plain,
    /// <summary>A picture many times over: one for each dot.</summary>
    Swarm,
    /// <summary>A strip of triangles between the dots.</summary>
    Band,

    /// <summary>Shows what follows only inside the area, until <see cref="End"/>.</summary>
    Inside,
    /// <summary>The same inside a share of a circle around the area, clockwise from the top.</summary>
    InsideWedge,
    /// <summary>The same between the dots.</summary>
    InsideCorners,
    /// <summary>Collects what follows until <see cref="End"/>, to be blended.</summary>
    Layer,
    /// <summary>Blends what the layer holds with colours from the first dot to the second.</summary>
    Blend,
    End,
}

/// <summary>A coloured point. A picture has its upper left corner there; its upper edge goes the way, which also tells its size.</summary>
readonly record struct Dot(Vector2 Place, SKColor Color, Vector2 Way = default);

/// <summary>One step of drawing, with everything that decides about its pixels: two that are equal look alike.</summary>
/// <param name="Place">Takes a point of the area's space, y down, to the window.</param>
readonly record struct Stroke(StrokeKind Kind, Matrix3x2 Place, SKRect Area, SKColor Color)
{
    public Picture? Picture { get; init; }
    /// <summary>How many pixels the picture should have for each of its units.</summary>
    public float PixelScale { get; init; }
    /// <summary>How much of the picture, in its units, when it isn't the whole.</summary>
    public Vector2 Shown { get; init; }
    /// <summary>The share of a wedge.</summary>
    public float Share { get; init; }
    public SKBlendMode Mode { get; init; }
    /// <summary>Where its dots begin among those of its thing.</summary>
    public int FirstDot { get; init; }
    public int Dots { get; init; }
}
