namespace Anvil;

/// <summary>Shows nothing and catches the pointer.</summary>
public sealed class RaycastArea : Graphic
{
    public RaycastArea() => CatchesPointer = true;

    /// <summary>Makes the node catch the pointer: with what it shows, or with an area of its own.</summary>
    public static void Ensure(Node node) => (node.Get<Graphic>() ?? node.Add<RaycastArea>()).CatchesPointer = true;

    protected internal override void Draw(Painter painter) { }
}
