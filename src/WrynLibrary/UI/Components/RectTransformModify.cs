/*
 * Centres the node between the first and third corners, which must lie diagonally, and takes its
 * size from their distance.
 */
using System.Numerics;
using Anvil;

namespace WrynFramework;

/// <summary>Fits its rectangle to four corners.</summary>
public sealed class RectTransformModify : Component
{
    public void SetLocatingPoints(Vector3[] vec) => SetLocatingPoints(vec, Vector2.Zero, Vector2.Zero);

    public void SetLocatingPoints(Vector3[] vec, Vector2 sizeOffset, Vector2 positionOffset)
    {
        // Fewer than four corners change nothing.
        if (vec is not [var first, _, var third, _, ..]) return;
        Node.LocalPosition = new Vector3(positionOffset, 0) + ((first + third) / 2) with { Z = 0 };
        // Abs lets the two corners come in either order.
        var size = Vector3.Abs(third - first);
        Node.Rect.Size = sizeOffset + new Vector2(size.X, size.Y);
    }
}
