namespace Anvil;

/// <summary>Places its children, or sizes itself, once a frame before drawing.</summary>
public interface ILayout { void Layout(); }

/// <summary>All layouts that are switched on. Inner ones go first, since outer ones ask for their size.</summary>
public sealed class Layouts
{
    readonly List<(int Depth, ILayout Layout)> _layouts = [];

    internal void Add(ILayout layout)
    {
        var depth = 0;
        for (var node = ((Component)layout).Node; node is not null; node = node.Parent) depth++;
        var at = _layouts.FindIndex(l => l.Depth < depth);
        _layouts.Insert(at < 0 ? _layouts.Count : at, (depth, layout));
    }

    internal void Remove(ILayout layout) => _layouts.RemoveAll(l => l.Layout == layout);

    internal void Update()
    {
        for (var i = 0; i < _layouts.Count; i++) _layouts[i].Layout.Layout();
    }

    /// <summary>Lays out the node and all below it now, for who needs the sizes in this moment.</summary>
    public static void Rebuild(Node node)
    {
        foreach (var child in node.Children)
            if (child.Active) Rebuild(child);
        foreach (var component in node.Components)
            if (component is ILayout layout && component.Enabled) layout.Layout();
    }
}
