using System.Numerics;

namespace Anvil;

/// <summary>
/// One thing in the scene: a name, a place, a rectangle, components and children.
/// A node lives while it hangs, active, below the stage's root; a node without a parent is a mere description.
/// </summary>
public sealed partial class Node
{
    /// <summary>Nodes on this layer are not drawn. They still catch the pointer.</summary>
    public const int HiddenLayer = 10;

    readonly List<Node> _children = [];
    readonly List<Component> _components = [];
    readonly bool _isRoot;
    bool _active = true;
    int _layer = 5;
    int _changes;
    CancellationTokenSource? _destroyed;

    public Node(string name, Node? parent = null)
    {
        Name = name;
        Rect = new(this);
        if (parent is not null) SetParent(parent, keepWorld: false);
    }

    internal Node(string name, Vector2 size)
    {
        Name = name;
        Rect = new(this) { SizeDelta = size };
        _isRoot = ActiveInTree = true;
    }

    public string Name { get; set; }
    public Node? Parent { get; private set; }
    public Rect Rect { get; }
    public IReadOnlyList<Node> Children => _children;
    public IReadOnlyList<Component> Components => _components;

    /// <summary>False once the node was destroyed.</summary>
    public bool Alive { get; private set; } = true;

    /// <summary>Stays when the scene is cleared.</summary>
    public bool Persistent { get; set; }

    public bool ActiveInTree { get; private set; }

    /// <summary>Its own switch. Created and enabled hooks of the subtree run inside the setter.</summary>
    public bool Active
    {
        get => _active;
        set
        {
            if (_active == value) return;
            _active = value;
            RefreshActivity();
        }
    }

    public int Layer
    {
        get => _layer;
        set { _layer = value; Stage.TreeChanged(); }
    }

    /// <summary>Is cancelled when the node is destroyed.</summary>
    public CancellationToken Destroyed
    {
        get
        {
            _destroyed ??= new();
            if (!Alive) _destroyed.Cancel();
            return _destroyed.Token;
        }
    }

    /// <summary>Its place among its siblings. Later ones are drawn above earlier ones.</summary>
    public int Index
    {
        get => Parent?._children.IndexOf(this) ?? 0;
        set
        {
            if (Parent is not { } parent) return;
            var at = Math.Clamp(value, 0, parent._children.Count - 1);
            if (parent._children[at] == this) return;
            parent._children.Remove(this);
            parent._children.Insert(at, this);
            parent._changes++;
            Stage.TreeChanged();
        }
    }

    public void SetLast() => Index = int.MaxValue;

    /// <summary>Hangs the node below another one, as its last child; null takes it out of the scene.</summary>
    public void SetParent(Node? parent, bool keepWorld = true)
    {
        if (parent == Parent) return;
        for (var above = parent; above is not null; above = above.Parent)
            if (above == this) throw new InvalidOperationException($"'{Name}' can't hang below itself");

        var (position, angle, scale) = keepWorld ? (Position, WorldAngle, WorldScale) : default;
        if (Parent is not null)
        {
            Parent._children.Remove(this);
            Parent._changes++;
        }
        Parent = parent;
        if (parent is not null)
        {
            parent._children.Add(this);
            parent._changes++;
            Arrange(parent._arrangement);
        }
        Invalidate();
        if (keepWorld)
        {
            var outer = parent?.WorldScale ?? Vector2.One;
            Angle = angle - (parent?.WorldAngle ?? 0);
            if (outer.X != 0 && outer.Y != 0) Scale = new(scale / outer, Scale.Z);
            Position = position;
        }
        Stage.TreeChanged();
        RefreshActivity();
    }

    public bool IsBelow(Node other)
    {
        for (var node = this; node is not null; node = node.Parent)
            if (node == other) return true;
        return false;
    }

    /// <summary>Finds a direct child by name, or a deeper one by a path like "Safe/+icon"; inactive ones too.</summary>
    public Node? Find(string path)
    {
        var node = this;
        foreach (var part in path.AsSpan().Split('/'))
        {
            Node? next = null;
            foreach (var child in node._children)
                if (path.AsSpan()[part].SequenceEqual(child.Name)) { next = child; break; }
            if (next is null) return null;
            node = next;
        }
        return node;
    }

    /// <summary>The path below the stage's root.</summary>
    public string Path => Parent is null || Parent._isRoot ? Name : $"{Parent.Path}/{Name}";

    public T Add<T>() where T : Component, new() => Add(new T());

    public T Add<T>(T component) where T : Component
    {
        component.Attach(this);
        _components.Add(component);
        Stage.TreeChanged();
        if (ActiveInTree) component.Wake();
        return component;
    }

    public T? Get<T>() where T : class
    {
        foreach (var component in _components)
            if (component is T found) return found;
        return null;
    }

    public T GetOrAdd<T>() where T : Component, new() => Get<T>() ?? Add<T>();

    public T? GetInParents<T>() where T : class
    {
        for (var node = this; node is not null; node = node.Parent)
            if (node.Get<T>() is { } found) return found;
        return null;
    }

    /// <summary>The components of this type on the node and below it, parents first.</summary>
    public List<T> GetBelow<T>(bool includeInactive = false) where T : class
    {
        var found = new List<T>();
        Collect(this);
        return found;

        void Collect(Node node)
        {
            if (!includeInactive && !node._active) return;
            foreach (var component in node._components)
                if (component is T match) found.Add(match);
            foreach (var child in node._children) Collect(child);
        }
    }

    /// <summary>Ends the node and all below it, at the end of this frame.</summary>
    public void Destroy()
    {
        if (Alive) Stage.Current.DestroyLater(this);
    }

    public void DestroyNow()
    {
        if (!Alive || _isRoot) return;
        Active = false;
        SetParent(null, keepWorld: false);
        End();
    }

    void End()
    {
        Alive = false;
        foreach (var child in _children.ToArray()) child.End();
        foreach (var component in _components.ToArray()) component.End();
        if (_destroyed is not null) Journal.Guard(_destroyed, static token => token.Cancel(), this);
    }

    internal void Remove(Component component)
    {
        if (_components.Remove(component)) Stage.TreeChanged();
    }

    void RefreshActivity()
    {
        var now = _isRoot || Alive && _active && Parent is { ActiveInTree: true };
        if (now == ActiveInTree) return;
        Stage.TreeChanged();
        if (now) Activate();
        else Deactivate();
    }

    void Activate()
    {
        ActiveInTree = true;
        for (var i = 0; i < _components.Count && ActiveInTree; i++) _components[i].Wake();
        // A hook may have moved children about: then look at all again, those awake are passed over.
        for (var i = 0; i < _children.Count && ActiveInTree; i++)
        {
            var child = _children[i];
            if (child.ActiveInTree || !child._active) continue;
            var before = _changes;
            child.Activate();
            if (before != _changes) i = -1;
        }
    }

    void Deactivate()
    {
        ActiveInTree = false;
        for (var i = 0; i < _components.Count && !ActiveInTree; i++) _components[i].Sleep();
        for (var i = 0; i < _children.Count && !ActiveInTree; i++)
        {
            if (!_children[i].ActiveInTree) continue;
            var before = _changes;
            _children[i].Deactivate();
            if (before != _changes) i = -1;
        }
        Stage.Current.Pointers.Release(this);
    }

    public override string ToString() => Path;
}
