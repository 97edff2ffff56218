using System.Numerics;
using Anvil;

namespace WrynFramework;

/// <summary>Operations on nodes that may be missing or destroyed: then nothing happens.</summary>
public static partial class Helper
{
    public static void SetLocalPosition(Node tran, float x, float y, float z) => tran.LocalPosition = new(x, y, z);
    public static void SetLocalPosition(Node tran, Vector3 vec3) => tran.LocalPosition = vec3;

    /// <summary>Hangs the node at the parent's origin.</summary>
    public static void SetParent(Node? go, Node? parent)
    {
        if (parent is { Alive: true }) SetParent(go, parent, true);
    }

    /// <summary>Hangs the node below the parent, or at the top without one; it stays where it is unless told to reset.</summary>
    public static void SetParent(Node? objTrans, Node? parent, bool resetPosition)
    {
        if (objTrans is not { Alive: true }) return;
        objTrans.SetParent(parent is { Alive: true } ? parent : Stage.Current.Root);
        if (resetPosition) ResetTransform(objTrans);
    }

    public static void ResetTransform(Node objTrans) => objTrans.ResetTrans();

    public static void DestroyChildren(Node? parent)
    {
        foreach (var child in parent?.Children.Reverse() ?? []) child.Destroy();
    }

    public static bool IsMyChild(Node? parent, Node? child) =>
        parent is { Alive: true } && child is { Alive: true } && child != parent && child.IsBelow(parent);

    /// <summary>The first node of that name below, each child before its own children.</summary>
    public static Node? FindChildRecursively(Node? parent, string? name)
    {
        foreach (var child in parent?.Children ?? [])
            if ((child.Name == name ? child : FindChildRecursively(child, name)) is { } found) return found;
        return null;
    }

    /// <summary>All of that name, the parent itself and inactive ones among them.</summary>
    public static List<Node> FindChildrenRecursively(Node? parent, string? name)
    {
        List<Node> found = parent is not null && parent.Name == name ? [parent] : [];
        foreach (var child in parent?.Children ?? []) found.AddRange(FindChildrenRecursively(child, name));
        return found;
    }

    public static List<T> FindChildrenRecursively<T>(Node? parent, string? name) where T : class =>
        [.. FindChildrenRecursively(parent, name).Select(node => node.Get<T>()).OfType<T>()];

    public static T? FindChildComponent<T>(Node? parent, string? childName) where T : class =>
        string.IsNullOrEmpty(childName) ? null : parent?.Find(childName)?.Get<T>();

    public static T AddComponent<T>(Node go) where T : Component, new() => go.GetOrAdd<T>();

    public static void PassLayer(Node? template, Node? go)
    {
        if (template is not null) SetLayerRecursively(go, template.Layer);
    }

    public static void SetLayerRecursively(Node? parent, int layer) => parent?.SetAllLayer(layer);

    /// <summary>Moves a tree from one layer to another; nodes on other layers keep theirs.</summary>
    public static void SwitchLayerRecursively(Node? parent, int newLayer, int originalLayer)
    {
        if (parent?.Layer != originalLayer) return;
        parent.IterateSceneNode(node =>
        {
            if (node.Layer == originalLayer) node.Layer = newLayer;
        });
    }
}
