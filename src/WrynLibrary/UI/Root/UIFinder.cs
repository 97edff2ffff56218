using Anvil;

namespace WrynFramework;

/// <summary>Finds parts by their path, and logs those that are missing.</summary>
public static class UIFinder
{
    public static Node? FindTransform(Node? parent, string name)
    {
        if (parent is null) return null;
        var found = parent.Find(name);
        if (found is null) Journal.Error($"Error Not Find Obj:{name}");
        return found;
    }

    public static T? Find<T>(Node? parent, string name) where T : class
    {
        if (parent?.Find(name) is { } found) return found.Get<T>();
        Journal.Error($"Error Not Find Compoment:{name}");
        return null;
    }

    public static T? FindInChild<T>(Node? parent, string childName, string nodeName) where T : class =>
        FindTransform(parent, childName) is { } child ? Find<T>(child, nodeName) : null;

    /// <summary>The first component of the type on the child or below it.</summary>
    public static T? FindInChildChildren<T>(Node? parent, string childName, bool includeInactive) where T : class
    {
        if (FindTransform(parent, childName) is { } child) return child.GetBelow<T>(includeInactive).FirstOrDefault();
        Journal.Error($"Error Not Find:{childName}");
        return null;
    }
}
