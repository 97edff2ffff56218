using System.Numerics;
using Anvil;

namespace WrynFramework;

/// <summary>Finds nodes by their path and makes those that are missing.</summary>
public static class SceneNodeHelper
{
    /// <summary>Follows a path like "[Tools]/Timer" from the root; without one, its first name may be anywhere in the scene.</summary>
    /// <param name="build">Whether to make what is missing.</param>
    /// <param name="dontDestroy">Whether a first node made here stays when the scene is cleared.</param>
    public static Node? FindSceneNode(Node? root, string? path, bool build, bool dontDestroy) =>
        string.IsNullOrEmpty(path) ? null : FindSceneNode(root, path.Split('/'), 0, build, dontDestroy);

    public static Node? FindSceneNode(Node? root, string[] subPath, int index, bool build, bool dontDestroy)
    {
        var node = root;
        for (; index < subPath.Length; index++)
        {
            var name = subPath[index];
            var next = node is null ? FindActive(Stage.Current.Root, name) : node.Find(name);
            if (next is null)
            {
                if (!build) return null;
                next = new Node(name) { Persistent = index == 0 && dontDestroy };
                next.SetParent(node ?? Stage.Current.Root);
            }
            node = next;
        }
        return node;
    }

    public static Vector3 LocalPostion(Node node) => node.LocalPosition;
    public static Vector3 LocalEulerAngles(Node node) => node.Angles;
    public static Vector3 LocalScale(Node node) => node.Scale;

    /// <summary>Hangs the node at the parent's origin, in natural size; its turn on the screen stays.</summary>
    public static void SetParent(Node node, Node? parent)
    {
        node.SetParent(parent);
        node.LocalPosition = Vector3.Zero;
        node.Scale = Vector3.One;
    }

    public static Node Instantiate(Node template, Node? parent)
    {
        var node = template.Clone();
        SetParent(node, parent);
        return node;
    }

    public static Node Instantiate(Node template, Node? parent, Vector3 localPosition)
    {
        var node = Instantiate(template, parent);
        node.LocalPosition = localPosition;
        return node;
    }

    /// <summary>The children are gone at the end of the frame.</summary>
    public static void DestroyChilds(Node node)
    {
        foreach (var child in node.Children) child.Destroy();
    }

    static Node? FindActive(Node node, string name)
    {
        foreach (var child in node.Children)
        {
            if (!child.Active) continue;
            if (child.Name == name) return child;
            if (FindActive(child, name) is { } found) return found;
        }
        return null;
    }
}
