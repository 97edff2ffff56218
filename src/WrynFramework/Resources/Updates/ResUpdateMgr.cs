using Anvil;

namespace WrynFramework;

/// <summary>
/// Brings newer content from the server. It lies aside until all of it has come, and takes its place at the next start: no game
/// ever runs on a part of it. Nothing starts an update yet.
/// </summary>
public sealed class ResUpdateMgr : TSingleton<ResUpdateMgr>
{
    const int Tries = 2;

    /// <summary>Names the files of an update that is complete.</summary>
    static string Record => PathHelper.persistentDataPath4Res + "update_config.bin";

    /// <summary>Whether nothing newer is left on the server.</summary>
    public async Task<bool> Update()
    {
        if (File.Exists(Record)) return true;
        var tables = AssetDataTable.S.allAssetDataPackages
            .Select(package => new ABUnit($"{package.exportPath}/{AssetDataPackage.FileName}", null, "", 0, 0)).ToList();
        if (!await ResMgr.S.TryDownloadRemoteRes(tables, Aside)) return false;
        var newer = new AssetDataTable();
        foreach (var table in tables) newer.LoadPackageFromFile(Aside(table.abName));
        if (newer.allAssetDataPackages.Count < tables.Count || newer.CheckCircleDepends()) return false;

        var late = ABUnitHelper.CalculateLateList(AssetDataTable.S, newer, addNew: true)!;
        if (late.Count == 0) return true;
        for (var tries = Tries; !await Fetch(late); Log.i("## Try Start Update Failed Res."))
            if (--tries == 0) return false;
        return IOHelper.WriteFile(Record, JsonHelper.ToJson(late.Concat(tables).Select(unit => unit.abName)));
    }

    /// <summary>Puts a complete update in its place. To be called before any content is read.</summary>
    public void TakeOver()
    {
        if (!File.Exists(Record)) return;
        try
        {
            foreach (var name in JsonHelper.ToObject<string[]>(File.ReadAllText(Record)) ?? [])
            {
                // The game may have been killed in the middle of this.
                if (!File.Exists(Aside(name))) continue;
                var place = PathHelper.AssetBundleName2PersistPath(name);
                Directory.CreateDirectory(Path.GetDirectoryName(place)!);
                File.Move(Aside(name), place, overwrite: true);
            }
            File.Delete(Record);
        }
        catch (IOException e)
        {
            Journal.Exception(e, "The update waits for the next start");
        }
    }

    /// <summary>Fetches what hasn't come before.</summary>
    static async Task<bool> Fetch(List<ABUnit> late)
    {
        var missing = late.FindAll(unit => !File.Exists(Aside(unit.abName)) || !unit.IsRight(File.ReadAllBytes(Aside(unit.abName))));
        return missing.Count == 0 || await ResMgr.S.TryDownloadRemoteRes(missing, Aside);
    }

    static string Aside(string name) => PathHelper.persistentDownloadCachePath + name;
}
