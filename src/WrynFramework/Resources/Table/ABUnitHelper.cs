namespace WrynFramework;

public static class ABUnitHelper
{
    /// <summary>The bundles that are newer in the new table, and with <paramref name="addNew"/> those that only it has.</summary>
    public static List<ABUnit>? CalculateLateList(AssetDataTable? oldData, AssetDataTable? newData, bool addNew)
    {
        if (oldData == null || newData == null) return null;
        var units = newData.GetAllABUnit();
        units.Reverse();
        return units.FindAll(unit => oldData.GetABUnit(unit.abName) is { } old ? old.md5 != unit.md5 && old.buildTime < unit.buildTime : addNew);
    }
}
