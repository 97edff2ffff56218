using System.Numerics;
using Anvil;

namespace WrynFramework;

/// <summary>The side edges of a rectangle whose pivot is its middle.</summary>
public static class UGUIHelper
{
    public static Vector2 GetLeftEdge(Rect rect) => Place(rect) - new Vector2(rect.SizeDelta.X / 2, 0);
    public static Vector2 GetRightEdge(Rect rect) => Place(rect) + new Vector2(rect.SizeDelta.X / 2, 0);

    static Vector2 Place(Rect rect) => new(rect.Node.Position.X, rect.Node.Position.Y);
}
