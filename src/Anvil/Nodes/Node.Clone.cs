namespace Anvil;

public sealed partial class Node
{
    /// <summary>
    /// Copies the node with all below it: names, places, switches and the authored members of the components.
    /// References inside the tree point into the copy. Run-time state, listeners among it, is not copied.
    /// </summary>
    public Node Clone(Node? parent = null, bool keepWorld = false)
    {
        var copies = new Dictionary<object, object>(ReferenceEqualityComparer.Instance);
        var copy = CopyTree(copies);
        foreach (var (from, to) in copies)
            if (from is Component component) ComponentType.Of(component.GetType()).Copy(component, (Component)to, copies);

        if (keepWorld && Parent is not null)
        {
            copy.Position = Position;
            copy.Angle = WorldAngle;
            copy.Scale = new(WorldScale, Scale.Z);
        }
        copy.SetParent(parent, keepWorld);
        return copy;
    }

    Node CopyTree(Dictionary<object, object> copies)
    {
        var copy = new Node(Name)
        {
            _active = _active, _layer = _layer, _scale = _scale, _angles = _angles, _depth = _depth, Persistent = Persistent,
            WidePlace = WidePlace, _columnPlace = _columnPlace, _arrangement = _arrangement,
        };
        copy.Rect.CopyFrom(Rect);
        copies[this] = copy;
        foreach (var component in _components)
        {
            var twin = ComponentType.Of(component.GetType()).Create();
            twin.Attach(copy);
            twin.Enabled = component.Enabled;
            copy._components.Add(twin);
            copies[component] = twin;
        }
        foreach (var child in _children)
        {
            var twin = child.CopyTree(copies);
            twin.Parent = copy;
            copy._children.Add(twin);
        }
        return copy;
    }
}
