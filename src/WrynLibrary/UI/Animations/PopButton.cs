/*
 * Sets one scale on press and another on release, outright; a node that rests at a scale other
 * than 1 needs its own normalScale, or the first release resizes it.
 */
using System.Numerics;
using Anvil;

namespace WrynFramework;

/// <summary>Is smaller while it is pressed.</summary>
public sealed class PopButton : Component, IPointerPress
{
    public Vector3 clickDownScale { get; set; } = new(0.95f);
    public Vector3 normalScale { get; set; } = Vector3.One;

    public void PointerDown(PointerEvent pointer) => Node.Scale = clickDownScale;
    public void PointerUp(PointerEvent pointer) => Node.Scale = normalScale;

    protected override void OnCreate() => RaycastArea.Ensure(Node);
}
