using System.Numerics;

namespace Anvil;

/// <summary>Where a node is in its parent, and how large.</summary>
readonly record struct Place(Vector2 AnchorMin, Vector2 AnchorMax, Vector2 Pivot, Vector2 SizeDelta, Vector2 Anchored, Vector3 Scale)
{
    public Place Mirrored => this with
    {
        AnchorMin = AnchorMin with { X = 1 - AnchorMax.X },
        AnchorMax = AnchorMax with { X = 1 - AnchorMin.X },
        Pivot = Pivot with { X = 1 - Pivot.X },
        Anchored = Anchored with { X = -Anchored.X },
    };
}
