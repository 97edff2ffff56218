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

    public bool HasDraft(string name) => File.Exists(DraftOf(name));

    public Task LoadLastOrDefaultLevel() => LoadLevel(preferences.GetString(EditorLevelFileKey, ""));

    public string? GetFirstLevelName() => ListFiles(LevelsFolder).Select(Path.GetFileNameWithoutExtension).FirstOrDefault();

    public string GetLevelFilePath() =>
        Path.Combine(LevelsFolder, (string.IsNullOrEmpty(CurrentFileName) ? DefaultLevelName : CurrentFileName) + ".json");

    /// <summary>The folder's JSON files in the order in which the editor lists them.</summary>
    public static IEnumerable<string> ListFiles(string folder) =>
        Directory.Exists(folder) ? Directory.GetFiles(folder, "*.json").Order(StringComparer.OrdinalIgnoreCase) : [];

    /// <summary>Switches to a level; unsaved work on the last one waits as its draft. The open level is only drawn anew.</summary>
    public Task LoadLevel(string? fileName)
    {
        var name = NormalizeLevelName(fileName);
        if (name.Length == 0)
            name = GetFirstLevelName() ?? DefaultLevelName;
        if (Config != null && name.Equals(CurrentFileName, StringComparison.OrdinalIgnoreCase))
        {
            RaiseConfigUpdate();
            return Task.CompletedTask;
        }
        KeepDraft();
        SetCurrentFileName(name);
        ClearPendingSimulateResults();
        return LoadConfig();
    }

    /// <summary>Writes unsaved work down where a crash or another level can't take it. An empty board is no work.</summary>
    public void KeepDraft()
    {
        if (!HasUnsavedWork || Config!.count == 0 || _kept == _changes)
            return;
        _kept = _changes;
        var draft = Config.Copy();
        draft.simulates = new((Config.simulates ?? []).Concat(_pendingSimulateInfos).GroupBy(info => info.Key).Select(info => info.Last()));
        Write(DraftPath, draft);
    }

    /// <summary>Goes back to the level as it was last saved, and from there forward again to what was left unsaved.</summary>
    public Task Revert()
    {
        KeepDraft();
        var (from, to) = HasUnsavedWork ? (DraftPath, DraftPath + Aside) : (DraftPath + Aside, DraftPath);
        if (File.Exists(from))
            File.Move(from, to, overwrite: true);
        _kept = -1;
        ClearPendingSimulateResults();
        return LoadConfig();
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
        var isDraft = File.Exists(DraftPath);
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
        RaiseConfigUpdate();
    }

    public void SaveLevel()
    {
        if (Config == null)
            throw new InvalidOperationException("关卡尚未加载");
        ApplyPendingSimulateResults();
        PruneSimulateInfos(Config);
        Config.layersCount = Config.layers?.Count ?? 0;
        LogInfo($"[EditorConfigMgr] 自动填充 layersCount = {Config.layersCount}");

        Write(GetLevelFilePath(), Config);
        DropDraft(DraftPath);
        IsDirty = false;
    }

    /// <summary>Saves the level under another name, which it has from now on.</summary>
    public void SaveLevelAs(string name)
    {
        var draft = DraftPath;
        SetCurrentFileName(name);
        SaveLevel();
        DropDraft(draft);
    }

    void DropDraft(string path)
    {
        foreach (var draft in (string[])[path, path + Aside])
            if (File.Exists(draft))
                File.Delete(draft);
        _kept = -1;
    }

    /// <summary>Leaves the old file whole until the new one is.</summary>
    static void Write(string path, EditorLevelConfig config)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path + ".new", LevelJson.Write(config));
        File.Move(path + ".new", path, overwrite: true);
    }

    /// <summary>The bare name of a typed one: no folder, no extension, nothing that a file name can't hold.</summary>
    public static string NormalizeLevelName(string? input) =>
        string.Join('_', Path.GetFileNameWithoutExtension((input ?? "").Trim()).Split(Path.GetInvalidFileNameChars()));

    /// <summary>The number after the last underscore, -1 without one.</summary>
    public static int ExtractLevelNumber(string? fileName) =>
        fileName?.LastIndexOf('_') is { } underscore and >= 0 && int.TryParse(fileName.AsSpan(underscore + 1), out var number) ? number : -1;

    /// <summary>Mends what a file may lack, and drops what no longer fits its layout.</summary>
    void CheckValidCache(EditorLevelConfig config)
    {
        if (config.layers == null || config.layers.Values.Any(layer => layer?.items == null))
            throw new InvalidDataException($"{CurrentFileName}: a layer is missing.");
        foreach (var layer in config.layers.Values)
            layer.items = [.. layer.items!.OrderBy(item => item.x).ThenBy(item => item.y)];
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
