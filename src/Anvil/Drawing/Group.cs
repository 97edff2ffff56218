namespace Anvil;

/// <summary>Fades, or closes to the pointer, all below its node.</summary>
public sealed class Group : Component
{
    public float Alpha { get; set; } = 1;

    /// <summary>Whether buttons below may be used.</summary>
    public bool Interactable { get; set; } = true;

    /// <summary>Whether the pointer hits what lies below, or passes through.</summary>
    public bool CatchesPointer { get; set; } = true;

    /// <summary>Doesn't heed the groups around it.</summary>
    public bool IgnoresOuter { get; set; }

    /// <summary>The next group above, as of the last time the draw order was worked out.</summary>
    internal Group? Outer;

    internal static float AlphaOf(Group? group)
    {
        var alpha = 1f;
        for (; group is not null; group = group.IgnoresOuter ? null : group.Outer)
            if (group.Enabled) alpha *= group.Alpha;
        return alpha;
    }

    internal static bool Catches(Group? group)
    {
        for (; group is not null; group = group.IgnoresOuter ? null : group.Outer)
            if (group is { Enabled: true, CatchesPointer: false }) return false;
        return true;
    }

    /// <summary>
    /// Whether all groups from this node upwards let it be used. One that is faded by more than half doesn't: a second tap on
    /// what was there before isn't meant for what only begins to show.
    /// </summary>
    public static bool Allows(Node? node)
    {
        for (; node is not null; node = node.Parent)
            if (node.Get<Group>() is { Enabled: true } group)
            {
                if (!group.Interactable || group.Alpha < 0.5f) return false;
                if (group.IgnoresOuter) return true;
            }
        return true;
    }
}
