using Anvil;
using WrynFramework;

namespace GameScripts.Manager;

/// <summary>
/// Knows the landscape of each level. Past the last one that is configured every fifty levels are a scene of their own, first in
/// landscapes never seen, then in all of them in turn.
/// </summary>
[TAnvilSingletonName("ConfigMgr")]
public sealed class ConfigMgr : TAnvilSingleton<ConfigMgr>
{
    const int SceneIntervalLevel = 50;
    const string CurrentKey = "user_scene_info", UsedKey = "user_used_scene", ReplayKey = "user_replay_scene";

    static readonly string[] SceneLists = ["scene_config", "scene_config_a", "scene_config_b"];

    readonly Dictionary<int, List<SceneInfo>> _sceneConfigs = [];
    Dictionary<int, int> _turnConfig = [];
    List<SceneInfo> _scenes = [];
    List<SceneInfo> _unUsedSceneList = [];
    SceneInfo? _currentSceneInfo;
    bool _sceneInited;

    /// <summary>The scene that the round came to last.</summary>
    public int LastReplaySceneId
    {
        get => CPlayerPrefs.GetInt(ReplayKey, 0);
        set => CPlayerPrefs.SetInt(ReplayKey, value);
    }

    public async Task Init()
    {
        var res = ResLoader.Allocate("ConfigMgr");
        PreloadAllSceneConfigs(res);
        await Wait.NextFrame();
        _turnConfig = Read<Dictionary<int, int>>(res, "turn_config") ?? [];
        res.Recycle2Cache();
        await Wait.NextFrame();
    }

    /// <summary>How many tiles of the level lie face down; 0 when that isn't set.</summary>
    public int GetTurnCount(int level) => _turnConfig.GetValueOrDefault(level);

    /// <summary>The scene of a level, which becomes the current one. That one also answers for all levels before its end.</summary>
    public SceneInfo GetSceneInfo(int level)
    {
        EnsureSceneInited();
        _currentSceneInfo ??= GetCachedSceneInfo();
        if (_currentSceneInfo?.to >= level) return _currentSceneInfo;

        var scene = _scenes.Find(scene => scene.lv < level && scene.to >= level) ?? CreateSceneInfo(level);
        _unUsedSceneList.Remove(scene);
        return UpdateCurrentSceneInfo(scene);
    }

    public SceneInfo GetCurrentSceneInfo() => _currentSceneInfo ?? GetSceneInfo(LevelMgr.S.Level);

    /// <summary>Whether the level is the last one of its scene.</summary>
    public bool CheckToNextScene(int level) => GetSceneInfo(level).to == level;

    /// <summary>For developers: goes on to the next scene of the list, or back.</summary>
    public SceneInfo? SwitchScene(bool next)
    {
        EnsureSceneInited();
        if (_scenes.Count == 0) return null;
        var at = Math.Max(0, _scenes.FindIndex(scene => scene.index == GetCurrentSceneInfo().index));
        return UpdateCurrentSceneInfo(_scenes[(at + (next ? 1 : _scenes.Count - 1)) % _scenes.Count]);
    }

    /// <summary>Takes all landscapes of the list as seen: past its end they come in turn.</summary>
    public void FixUsedScenes()
    {
        EnsureSceneInited();
        foreach (var scene in _scenes) UpdateUsedSceneInfo(scene.index);
        _unUsedSceneList.Clear();
    }

    void PreloadAllSceneConfigs(ResLoader res)
    {
        for (var group = 0; group < SceneLists.Length; group++)
            if (Read<List<SceneInfo>>(res, SceneLists[group]) is { Count: > 0 } scenes) _sceneConfigs[group] = [.. scenes.OrderBy(scene => scene.lv)];
    }

    /// <summary>The group of the player's test chooses the list; it never changes during a run.</summary>
    void EnsureSceneInited()
    {
        if (_sceneInited) return;
        _sceneInited = true;
        var group = Math.Min(GameVersionMgr.S.GetBackgroundOrderTestGroup(), 2);
        _scenes = _sceneConfigs.GetValueOrDefault(group) ?? _sceneConfigs.GetValueOrDefault(0) ?? [];
        var used = GetUsedSceneList();
        _unUsedSceneList = _scenes.FindAll(scene => !used.Contains(scene.index));
    }

    /// <summary>Gives a landscape of the list to the fifty levels that the level is among.</summary>
    SceneInfo CreateSceneInfo(int level)
    {
        var end = _scenes is [.., var last] ? last.to : 0;
        var block = (level - end - 1) / SceneIntervalLevel;
        var scene = _scenes.Count == 0 ? new SceneInfo() : _unUsedSceneList.FirstOrDefault() ?? NextInRound(block);
        scene.lv = end + SceneIntervalLevel * block;
        scene.to = scene.lv + SceneIntervalLevel;
        return scene;
    }

    SceneInfo NextInRound(int block)
    {
        var id = LastReplaySceneId + 1;
        if (id > _scenes[^1].index) id = 1;
        LastReplaySceneId = id;
        return _scenes.Find(scene => scene.index == id) ?? _scenes[block % _scenes.Count];
    }

    SceneInfo UpdateCurrentSceneInfo(SceneInfo scene)
    {
        _currentSceneInfo = scene;
        UpdateUsedSceneInfo(scene.index);
        CPlayerPrefs.SetRecord(CurrentKey, scene);
        return scene;
    }

    static void UpdateUsedSceneInfo(int index)
    {
        var used = GetUsedSceneList();
        if (!used.Contains(index)) CPlayerPrefs.SetRecord(UsedKey, (List<int>)[.. used, index]);
    }

    static SceneInfo? GetCachedSceneInfo() => CPlayerPrefs.GetRecord<SceneInfo>(CurrentKey);

    static List<int> GetUsedSceneList() => CPlayerPrefs.GetRecord<List<int>>(UsedKey) ?? [];

    static T? Read<T>(ResLoader res, string name) where T : class => res.LoadSync(name) is TextAsset file ? JsonHelper.ToObject<T>(file.text) : null;
}
