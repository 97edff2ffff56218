using System.Numerics;
using Anvil;

namespace WrynFramework;

/// <summary>
/// A way of looking at the world: from its node's place, so and so far up and down. The engine draws the world in one way only;
/// a camera converts places between that and other ways.
/// </summary>
public sealed class Camera : Component
{
    /// <summary>Half the height that it sees, in world units.</summary>
    public float orthographicSize { get; set; } = Stage.Size.Y / 2;

    Vector2 Place => new(Node.Position.X, Node.Position.Y);
    Vector2 Seen => 2 * orthographicSize * new Vector2(Stage.Size.X / Stage.Size.Y, 1);

    /// <summary>Screen points count from the lower left corner; in the viewport the whole screen is 1 wide and 1 high.</summary>
    public Vector2 ScreenToViewport(Vector2 point) => point / Stage.Size;

    public Vector2 WorldToViewport(Vector3 point) => (new Vector2(point.X, point.Y) - Place) / Seen + new Vector2(0.5f);
    public Vector2 ViewportToWorld(Vector2 point) => (point - new Vector2(0.5f)) * Seen + Place;
}
