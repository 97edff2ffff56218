using System.Text.RegularExpressions;
using Anvil;

namespace WrynFramework;

/// <summary>Which name is in which bundle: all packages that were found, of which those for the chosen language answer.</summary>
public sealed partial class AssetDataTable : TSingleton<AssetDataTable>
{
    readonly List<AssetDataPackage> m_AllAssetDataPackages = [];
    List<AssetDataPackage> m_ActiveAssetDataPackages = [];

    public IReadOnlyList<AssetDataPackage> allAssetDataPackages => m_AllAssetDataPackages;

    public void Reset()
    {
        m_ActiveAssetDataPackages.Clear();
        m_AllAssetDataPackages.Clear();
    }

    /// <summary>Adds the file's package. Of two with one key the newer stays, or the later read.</summary>
    public void LoadPackageFromFile(string path)
    {
        if (string.IsNullOrEmpty(path)) return;
        AssetDataPackage package;
        try
        {
            package = AssetDataPackage.Read(FileMgr.S.OpenReadStream(path) ?? throw new FileNotFoundException("no such file"), path);
        }
        catch (FormatException e)
        {
            Journal.Error($"Failed Load AssetDataTable:{path} {e.Message}");
            return;
        }
        catch (Exception e)
        {
            Journal.Error($"Failed Deserialize AssetDataTable:{path} {e.Message}");
            return;
        }
        var old = GetAssetDataPackage(package.key);
        if (old?.buildTime > package.buildTime) return;
        if (old != null) m_AllAssetDataPackages.Remove(old);
        m_AllAssetDataPackages.Add(package);
    }

    /// <summary>Packages with translated content answer only for their language, such as "EN".</summary>
    public void SetI18NRes(string key)
    {
        m_ActiveAssetDataPackages = m_AllAssetDataPackages.FindAll(package => !package.key.Contains("i18res") || package.key.Contains($"[{key}]"));
        Log.i($"change i18n res:{key}");
    }

    /// <summary>Has all packages of another table answer.</summary>
    public void SetAllAssetDataPackages(AssetDataTable other) => m_ActiveAssetDataPackages = [.. other.m_AllAssetDataPackages];

    public AssetData? GetAssetData(string name) => First(package => package.GetAssetData(name));

    public string? GetAssetBundleName(string assetName, int index)
    {
        var name = First(package => package.GetAssetBundleName(assetName, index));
        if (name == null) Log.w($"Failed GetAssetBundleName : {assetName} - Index:{index}");
        return name;
    }

    /// <summary>The file of the bundle that holds the asset.</summary>
    public string? GetAssetBundlePath(string assetName)
    {
        var path = First(package => package.GetAssetBundlePath(assetName));
        if (path == null) Log.w($"Failed GetAssetBundlePath : {assetName}");
        return path;
    }

    public string[]? GetAllDependenciesByUrl(string url) => First(package => package.GetABUnit(PathHelper.AssetsBundlePath2Name(url)))?.abDepends;

    /// <summary>Of several packages that know the bundle, the last answers.</summary>
    public ABUnit? GetABUnit(string name) =>
        m_AllAssetDataPackages.AsEnumerable().Reverse().Select(package => package.GetABUnit(name)).FirstOrDefault(unit => unit != null);

    public List<ABUnit> GetAllABUnit() => [.. m_AllAssetDataPackages.AsEnumerable().Reverse().SelectMany(package => package.GetAllABUnit())];

    public AssetDataPackage? GetAssetDataPackage(string key) => m_AllAssetDataPackages.FindLast(package => package.key == key);

    /// <summary>Whether a bundle needs itself by way of others, so that none of them could load. Each is logged.</summary>
    public bool CheckCircleDepends()
    {
        var circles = GetAllABUnit().FindAll(unit => Needs(unit, unit.abName, []));
        foreach (var unit in circles) Journal.Error($"circle depend : {unit.abName}");
        return circles.Count > 0;

        bool Needs(ABUnit unit, string name, HashSet<string> seen) =>
            (unit.abDepends ?? []).Any(depend => depend == name || seen.Add(depend) && GetABUnit(depend) is { } next && Needs(next, name, seen));
    }

    /// <summary>Adds a bundle to the package of its folder, which is made when there is none. For the content build.</summary>
    /// <returns>The bundle's index; -1 when its name is empty or begins with "/".</returns>
    public int AddAssetBundleName(ABUnit unit, out AssetDataPackage? package)
    {
        package = null;
        var key = GetPackageKeyFromABName(unit.abName);
        if (key.Length == 0) return -1;
        if (GetAssetDataPackage(key) is { } known) package = known;
        else m_AllAssetDataPackages.Add(package = new(key));
        return package.AddAssetBundleName(unit);
    }

    /// <summary>Adds an entry to the package of that key. False when there is none, or the name is taken.</summary>
    public bool AddAssetData(string key, AssetData data)
    {
        if (GetAssetDataPackage(key) is { } package) return package.AddAssetData(data);
        Journal.Error($"Not Find Group:{key}");
        return false;
    }

    public void Save(string outFolder) => m_AllAssetDataPackages.ForEach(package => package.Save(outFolder));

    public void Dump()
    {
        Log.i("#DUMP AssetDataTable BEGIN");
        m_AllAssetDataPackages.ForEach(package => package.Dump());
        Log.i("#DUMP AssetDataTable END");
    }

    /// <summary>The first folder, or for translated and optional content the language's or part's own folder, in brackets.</summary>
    public static string GetPackageKeyFromABName(string name) =>
        SpecialFolder().Match(name) is { Success: true } special ? $"{special.Groups["above"]}[{special.Groups["own"]}]" : name.Split('/')[0];

    T? First<T>(Func<AssetDataPackage, T?> find) where T : class
    {
        foreach (var package in m_ActiveAssetDataPackages)
            if (find(package) is { } found) return found;
        return null;
    }

    [GeneratedRegex("^(?<above>.*?i18res/)(?<own>[^/]+)/|^(?<above>.*?subres/)(?<own>[^/]+)/")]
    private static partial Regex SpecialFolder();
}
