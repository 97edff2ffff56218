using System.Text;
using Anvil;

namespace WrynFramework;

/// <summary>The names of one group of bundles, with the bundle that holds each. Names are found in any case.</summary>
public sealed class AssetDataPackage(string key, long buildTime = 0)
{
    public const string FileName = "asset_bindle_config.bin";
    const int Magic = 0x31545054;

    readonly List<ABUnit> m_ABUnitArray = [];
    readonly Dictionary<string, AssetData> m_AssetDataMap = [];

    public string key { get; } = key;
    /// <summary>At least that of its newest bundle.</summary>
    public long buildTime { get; private set; } = buildTime;
    /// <summary>The folder of the bundles.</summary>
    public string exportPath => key.Replace("[", "").Replace("]", "");
    public string folderPath { get; private init; } = "";

    /// <summary>Throws when the stream holds something else than a package.</summary>
    public static AssetDataPackage Read(Stream stream, string path)
    {
        using var reader = new BinaryReader(stream);
        if (reader.ReadInt32() != Magic) throw new FormatException("no asset table");
        var package = new AssetDataPackage(reader.ReadString(), reader.ReadInt64()) { folderPath = path };
        for (var count = reader.ReadInt32(); count > 0; count--)
        {
            var name = reader.ReadString();
            // It becomes a path, and the file may come from elsewhere.
            if (Path.IsPathRooted(name) || name.Split('/', '\\').Contains("..")) throw new InvalidDataException($"'{name}' lies outside");
            var depends = new List<string>();
            for (var i = reader.ReadInt32(); i > 0; i--) depends.Add(reader.ReadString());
            package.m_ABUnitArray.Add(new(name, depends.Count > 0 ? [.. depends] : null, reader.ReadString(), reader.ReadInt32(), reader.ReadInt64()));
        }
        for (var count = reader.ReadInt32(); count > 0; count--)
        {
            var data = new AssetData(reader.ReadString(), (eResType)reader.ReadInt16(), reader.ReadInt32());
            if ((uint)data.assetBundleIndex >= package.m_ABUnitArray.Count) throw new InvalidDataException($"no bundle {data.assetBundleIndex}");
            package.AddAssetData(data);
        }
        return package;
    }

    public byte[] Write()
    {
        var bytes = new MemoryStream();
        using (var writer = new BinaryWriter(bytes, Encoding.UTF8))
        {
            writer.Write(Magic);
            writer.Write(key);
            writer.Write(buildTime);
            writer.Write(m_ABUnitArray.Count);
            foreach (var unit in m_ABUnitArray)
            {
                writer.Write(unit.abName);
                writer.Write(unit.abDepends?.Length ?? 0);
                foreach (var depend in unit.abDepends ?? []) writer.Write(depend);
                writer.Write(unit.md5);
                writer.Write(unit.fileSize);
                writer.Write(unit.buildTime);
            }
            writer.Write(m_AssetDataMap.Count);
            foreach (var data in m_AssetDataMap.Values)
            {
                writer.Write(data.assetName);
                writer.Write((short)data.assetType);
                writer.Write(data.assetBundleIndex);
            }
        }
        return bytes.ToArray();
    }

    public AssetData? GetAssetData(string name) => m_AssetDataMap.GetValueOrDefault(name.ToLowerInvariant());
    public List<ABUnit> GetAllABUnit() => m_ABUnitArray;
    public ABUnit? GetABUnit(string name) => GetAssetData(name) is { } data ? m_ABUnitArray[data.assetBundleIndex] : null;
    public string[]? GetAssetBundleDepends(string name) => GetABUnit(name)?.abDepends;

    /// <summary>The file of the bundle that holds the asset.</summary>
    public string? GetAssetBundlePath(string assetName) => GetABUnit(assetName) is { } unit ? PathHelper.AssetsBundleName2Path(unit.abName) : null;

    /// <summary>The bundle's place in the list; -1, after a log line, when there is none.</summary>
    public int GetAssetBundleIndex(string name)
    {
        var index = m_ABUnitArray.FindIndex(unit => unit.abName == name);
        if (index < 0) Log.w($"Failed Find AssetBundleIndex By Name:{name}");
        return index;
    }

    /// <summary>The bundle at the index, when the package knows the asset too.</summary>
    public string? GetAssetBundleName(string assetName, int index) =>
        GetAssetData(assetName) != null && index < m_ABUnitArray.Count ? m_ABUnitArray[index].abName : null;

    /// <summary>Writes the package where its bundles lie in the folder.</summary>
    public void Save(string outFolder)
    {
        var path = Path.Combine(outFolder, exportPath, FileName);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        if (IOHelper.WriteFile(path, Write())) Log.i($"Success Save AssetDataTable:{path}");
        else Journal.Error($"Failed Save AssetDataTable:{path}");
    }

    public void Dump()
    {
        Log.i($"#DUMP AssetDataGroup :{key}");
        Log.i(" #DUMP AssetBundleNameArray BEGIN");
        foreach (var unit in m_ABUnitArray) Log.i($"{unit}");
        Log.i(" #DUMP AssetBundleNameArray END");
        foreach (var data in m_AssetDataMap.Values) Log.i($"{data}");
        Log.i("#DUMP AssetDataGroup END");
    }

    /// <summary>False, and the first entry stays, when the name is taken.</summary>
    public bool AddAssetData(AssetData data)
    {
        var name = data.assetName.ToLowerInvariant();
        if (name.EndsWith(' ')) Journal.Error($"Asset Name Is InValid:{name}");
        if (m_AssetDataMap.TryAdd(name, data)) return true;

        var oldBundle = m_ABUnitArray[m_AssetDataMap[name].assetBundleIndex].abName;
        var message = $"Already Add AssetData :{data.assetName} \n OldAB:{oldBundle}      NewAB:{m_ABUnitArray[data.assetBundleIndex].abName}";
        if (data.assetName.EndsWith("spritesdata") || oldBundle.Contains("anim")) Log.w(message);
        else Journal.Error(message);
        return false;
    }

    /// <summary>The bundle's index, new or known; -1 when it has no name.</summary>
    public int AddAssetBundleName(ABUnit unit)
    {
        if (unit.abName.Length == 0) return -1;
        if (GetAssetData(unit.abName) is { } known) return known.assetBundleIndex;
        m_ABUnitArray.Add(unit);
        buildTime = Math.Max(buildTime, unit.buildTime);
        AddAssetData(new(unit.abName, eResType.kAssetBundle, m_ABUnitArray.Count - 1));
        return m_ABUnitArray.Count - 1;
    }
}
