using System.Text.Json;
using WrynFramework;

namespace MainGame.Manager;

/// <summary>Level files: the lessons', those that the tables name, and the numbered ones for when all else fails.</summary>
public sealed partial class LevelMgr
{
    const int MaxConfigLevel = 1200;
    const int LoopStartLevel = 100;

    readonly ResLoader _loader = ResLoader.Allocate("Level");

    /// <summary>The name of the file that the level came from.</summary>
    public string GetLevelFileName(LevelInfo? info) =>
        info is null ? "" : string.IsNullOrEmpty(info.levelFile) ? $"level{info.real}" : info.levelFile;

    /// <summary>Makes a level file the record of this level. False, with nothing changed, when there is no such level.</summary>
    public bool LoadLevelInfoByName(string? assetName, int level) => !string.IsNullOrEmpty(assetName) && LoadLevelFile(assetName, level, real: level);

    bool LoadGuideLevel(int level)
    {
        var guide = SaveData.GuideLevel;
        if (level != 1 || guide == 0) return false;
        if (LoadLevelFile($"Guide_{guide}", level, level, guide)) return true;
        // Without the lesson the player goes on to what it prepares for.
        SaveData.GuideLevel = 0;
        return false;
    }

    /// <summary>The numbered file for a level: its own, and beyond the last number first what was missed, then the later files over and over.</summary>
    int GetRealLevel(int level)
    {
        if (level <= MaxConfigLevel) return level;
        if (GetAllNotPlayedLevels().Find(HasFile) is > 0 and var missed)
        {
            RemoveNotPlayedLevel(missed);
            return missed;
        }
        var real = SaveData.GameRePlayLevel is > LoopStartLevel and <= MaxConfigLevel and var next ? next : LoopStartLevel;
        SaveData.GameRePlayLevel = real + 1;
        return real;
    }

    /// <summary>Loads a numbered file. Not every number has one yet: then another serves, and this one is kept for later.</summary>
    void LoadLevelInfo(int level, int real)
    {
        if (!HasFile(real))
        {
            if (real > 0) AddNotPlayedLevel(real);
            var count = Enumerable.Range(1, MaxConfigLevel).TakeWhile(HasFile).Count();
            real = (Math.Max(1, real) - 1) % Math.Max(1, count) + 1;
        }
        LoadLevelFile($"level{real}", level, real);
    }

    static bool HasFile(int real) => AssetDataTable.S.GetAssetData($"level{real}") is not null;

    static List<int> GetAllNotPlayedLevels() => CPlayerPrefs.GetRecord<List<int>>(Constants.KEY_USER_NOT_PLAYED_LEVELS) ?? [];

    static void AddNotPlayedLevel(int level) => CPlayerPrefs.SetRecord(Constants.KEY_USER_NOT_PLAYED_LEVELS, GetAllNotPlayedLevels().Union([level]));

    static void RemoveNotPlayedLevel(int level) => CPlayerPrefs.SetRecord(Constants.KEY_USER_NOT_PLAYED_LEVELS, GetAllNotPlayedLevels().Except([level]));

    bool LoadLevelFile(string name, int level, int real, int guideLevel = 0)
    {
        if (_loader.LoadSync(name) is not TextAsset file)
        {
            Log.e($"LoadLevelInfoByName: asset '{name}' not found");
            return false;
        }
        var info = DecryptLevelData(file.bytes);
        _loader.ReleaseRes(name);
        if (info is not null) (info.level, info.real, info.guideLevel, info.levelFile) = (level, real, guideLevel, name);
        if (info is null || !IsPlayable(info))
        {
            Log.e($"LoadLevelInfoByName: DecryptLevelData failed for '{name}'");
            return false;
        }
        LevelInfo = info;
        return true;
    }

    static LevelInfo? DecryptLevelData(byte[] bytes)
    {
        try
        {
            var info = LevelUtilities.DecryptLevelData(bytes);
            if (info is not null) info.count = info.CountTiles();
            return info;
        }
        catch (JsonException e)
        {
            Log.e(e);
            return null;
        }
    }

    /// <summary>Every tile can be given a face. A lesson's tiles have theirs.</summary>
    static bool IsPlayable(LevelInfo info) => info.CountTiles() > 0 && (info.guideLevel > 0 || info.seeds is { Count: > 0 } seeds
        && seeds.TrueForAll(seed => seed is { ids: { } ids, groups: { } groups } && ids.Count == info.CountTiles() && ids.TrueForAll(groups.ContainsKey)));
}
