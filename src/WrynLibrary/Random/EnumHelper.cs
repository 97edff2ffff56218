namespace WrynFramework;

/// <summary>Draws members of an enumeration.</summary>
public static class EnumHelper
{
    public static M GetRandomEnum<M>() where M : struct, Enum => RandomHelper.NewGenerator().GetItems(Enum.GetValues<M>(), 1)[0];

    public static M GetRandomEnum<M>(M except) where M : struct, Enum => GetRandomEnum([except]);

    /// <summary>Throws when every member is left out.</summary>
    public static M GetRandomEnum<M>(List<M> except) where M : struct, Enum =>
        GetRandomEnumByCount(1, except) is [var member] ? member : throw new ArgumentException("No member is left", nameof(except));

    /// <summary>Different members in random order; null when there are not so many.</summary>
    public static List<M>? GetRandomEnumByCount<M>(int count, List<M> except) where M : struct, Enum
    {
        var members = Enum.GetValues<M>().Except(except).ToArray();
        if (members.Length < count) return null;
        RandomHelper.NewGenerator().Shuffle(members);
        return [.. members.Take(count)];
    }
}
