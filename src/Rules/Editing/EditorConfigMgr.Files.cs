using System.Text;
using GameScripts.Model;

namespace GameEditorScripts;

// The level files and which of them is open.
public sealed partial class EditorConfigMgr
{
    public const string DefaultLevelName = "editor_tile_1";
    const string EditorLevelFileKey = "editor_level_file";
    /// <summary>Ends the name of a draft that isn't to come back by itself.</summary>
    const string Aside = ".aside";

    /// <summary>Counts up whenever a read under way is no longer wanted.</summary>
    int _reads;

    /// <summary>The open level's name, without folder and extension.</summary>
    public string? CurrentFileName { get; private set; }

    /// <summary>Something would be gone if another level took the place of this one.</summary>
    public bool HasUnsavedWork => Config != null && (IsDirty || _pendingSimulateInfos.Count > 0);

    public string LevelsFolder => Path.Combine(dataFolder, "GameEditor", "Levels");
    public string LayersFolder => Path.Combine(dataFolder, "GameEditor", "Layers");

    /// <summary>Holds what was left unsaved until its level is opened again.</summary>
    string DraftPath => DraftOf(CurrentFileName);
    string DraftOf(string? name) => Path.Combine(draftFolder, name + ".json");

    /// <summary>An empty one, as a power cut may have left it, is none.</summary>
    public bool HasDraft(string? name) => new FileInfo(DraftOf(name)) is { Exists: true, Length: > 0 };

    public Task LoadLastOrDefaultLevel() => LoadLevel(preferences.GetString(EditorLevelFileKey, ""));

    public string? GetFirstLevelName() => ListFiles(LevelsFolder).Select(Path.GetFileNameWithoutExtension).FirstOrDefault();

    public string GetLevelFilePath() => PathOf(CurrentFileName ?? DefaultLevelName);
    string PathOf(string name) => Path.Combine(LevelsFolder, name + ".json");

    /// <summary>The folder's JSON files in the order in which the editor lists them.</summary>
    public static IEnumerable<string> ListFiles(string folder) =>
        Directory.Exists(folder) ? Directory.GetFiles(folder, "*.json").Order(StringComparer.OrdinalIgnoreCase) : [];

    /// <summary>
    /// Switches to a level; unsaved work on the last one waits as its draft, and when that can't be written the last one stays.
    /// The open level is only drawn anew.
    /// </summary>
    public async Task LoadLevel(string? fileName)
    {
        var name = NormalizeLevelName(fileName);
        if (name.Length == 0)
            name = GetFirstLevelName() ?? DefaultLevelName;
        if (Config != null && name.Equals(CurrentFileName, StringComparison.OrdinalIgnoreCase))
        {
            RaiseConfigUpdate();
            return;
        }
        LeaveFor(name);
        await LoadConfig();
    }

    /// <summary>Switches to a new level of this name with a drawn layout.</summary>
    public void LoadLayout(string name, LayerLayout layout)
    {
        LeaveFor(name);
        ApplyImportedLayout(layout);
    }

    void LeaveFor(string name)
    {
        KeepDraft();
        SetCurrentFileName(name);
        ClearPendingSimulateResults();
    }

    /// <summary>Writes unsaved work down where a crash or another level can't take it.</summary>
    public void KeepDraft()
    {
        if (Config == null || _kept == _changes)
            return;
        var draft = Config.Copy();
        draft.simulates = new((Config.simulates ?? []).Concat(_pendingSimulateInfos).GroupBy(info => info.Key).Select(info => info.Last()));
        Write(DraftPath, draft);
        _kept = _changes;
    }

    /// <summary>Goes back to the level as it was last saved, and from there forward again to what was left unsaved.</summary>
    public async Task Revert()
    {
        KeepDraft();
        var (from, to) = HasDraft(CurrentFileName) ? (DraftPath, DraftPath + Aside) : (DraftPath + Aside, DraftPath);
        if (File.Exists(from))
            File.Move(from, to, overwrite: true);
        ClearPendingSimulateResults();
        await LoadConfig();
    }

    /// <summary>The name under which the level is saved from now on.</summary>
    public void SetCurrentFileName(string? fileName)
    {
        var name = NormalizeLevelName(fileName);
        CurrentFileName = name.Length > 0 ? name : CurrentFileName ?? DefaultLevelName;
        _reads++;
        preferences.SetString(EditorLevelFileKey, CurrentFileName);
        preferences.Save();
    }

    /// <summary>Reads the current file; a level without one starts empty and isn't written until it is saved.</summary>
    public async Task LoadConfig()
    {
        var read = ++_reads;
        // Until the file is read, and when it can't be, no other level may be saved under its name.
        Config = null;
        var isDraft = HasDraft(CurrentFileName);
        var path = isDraft ? DraftPath : GetLevelFilePath();
        var text = File.Exists(path) ? await File.ReadAllTextAsync(path) : "";
        if (read != _reads)
            return;

        var config = string.IsNullOrWhiteSpace(text) ? null : LevelJson.Read<EditorLevelConfig>(text);
        IsDirty = config == null || isDraft;
        if (config != null)
            CheckValidCache(config);
        Config = config ?? new EditorLevelConfig
        {
            level = ExtractLevelNumber(CurrentFileName),
            colors = 1,
            seeds = [],
            layers = new() { [0] = new EditorLayerConfig(0, []) },
            simulates = [],
        };
        _kept = _changes;
        RaiseConfigUpdate();
    }

    public void SaveLevel() => SaveLevelAs(CurrentFileName);

    /// <summary>Saves the level under another name, which it has from now on.</summary>
    public void SaveLevelAs(string? fileName)
    {
        if (Config == null)
            throw new InvalidOperationException("关卡尚未加载");
        ApplyPendingSimulateResults();
        PruneSimulateInfos(Config);
        Config.layersCount = Config.layers?.Count ?? 0;
        LogInfo($"[EditorConfigMgr] 自动填充 layersCount = {Config.layersCount}");

        var (from, to) = (CurrentFileName, NormalizeLevelName(fileName));
        // A draft that stayed would hide what is saved, so it steps aside before that counts, and goes only then.
        Write(PathOf(to), Config, () => SetDraftAside(to));
        SetCurrentFileName(to);
        IsDirty = false;
        try
        {
            DropDraft(to);
            if (from != to)
                DropDraft(from);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            LogError($"[EditorConfigMgr] {from}: {e.Message}");
        }
        _kept = _changes;
    }

    void SetDraftAside(string name)
    {
        // Should the rest fail, the unsaved work is written down anew.
        _kept = -1;
        if (File.Exists(DraftOf(name)))
            File.Move(DraftOf(name), DraftOf(name) + Aside, overwrite: true);
    }

    void DropDraft(string? name)
    {
        foreach (var draft in (string[])[DraftOf(name), DraftOf(name) + Aside])
            if (File.Exists(draft))
                File.Delete(draft);
    }

    /// <summary>Leaves the old file whole until the new one is, on the disk too.</summary>
    static void Write(string path, EditorLevelConfig config, Action? beforeItCounts = null)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        using (var file = File.Create(path + ".new"))
        {
            file.Write(Encoding.UTF8.GetBytes(LevelJson.Write(config)));
            file.Flush(flushToDisk: true);
        }
        beforeItCounts?.Invoke();
        File.Move(path + ".new", path, overwrite: true);
    }

    /// <summary>The bare name of a typed one: no folder, no ".json", nothing that a file name can't hold. Other dots belong to it.</summary>
    public static string NormalizeLevelName(string? input)
    {
        var name = Path.GetFileName((input ?? "").Trim());
        if (name.EndsWith(".json", StringComparison.OrdinalIgnoreCase))
            name = Path.GetFileNameWithoutExtension(name);
        return string.Join('_', name.Split(Path.GetInvalidFileNameChars()));
    }

    /// <summary>The number after the last underscore, -1 without one.</summary>
    public static int ExtractLevelNumber(string? fileName) =>
        fileName?.LastIndexOf('_') is { } underscore and >= 0 && int.TryParse(fileName.AsSpan(underscore + 1), out var number) ? number : -1;

    /// <summary>Mends what a file may lack, and drops what no longer fits its layout.</summary>
    void CheckValidCache(EditorLevelConfig config)
    {
        if (config.layers == null || config.layers.Values.Any(layer => layer?.items == null || layer.items.Contains(null!)) || config.seeds?.Values.Contains(null!) == true)
            throw new InvalidDataException($"{CurrentFileName}: a layer, a tile or a seed is missing.");
        // Numbers with gaps are numbered anew: whoever draws a layer goes by their count.
        foreach (var (number, layer) in config.layers.Values.Index())
            (layer.layer, layer.items) = (number, [.. layer.items!.OrderBy(item => item.x).ThenBy(item => item.y)]);
        config.layers = new(config.layers.Values.ToDictionary(layer => layer.layer));
        config.colors = Math.Max(config.colors, 0);
        config.colors4 = Math.Max(config.colors4, 0);

        var total = config.layers.Values.Sum(layer => layer.items!.Count);
        if (total != config.count)
        {
            config.count = total;
            config.simulates = null;
            config.seeds = null;
            MarkDirty();
        }
        config.simulates ??= [];
        config.seeds ??= [];
        PruneSimulateInfos(config);

        foreach (var (slot, seed) in config.seeds)
        {
            if (seed.ids is { Count: > 0 })
                continue;
            try
            {
                seed.ids = Deal(config, seed);
                if (seed.types is not { Count: > 0 })
                    seed.types = [.. new int[total]];
                MarkDirty();
            }
            catch (InvalidOperationException e)
            {
                LogError($"[EditorConfigMgr] 种子 {slot} 生成失败: {e.Message}");
            }
        }
    }
}
