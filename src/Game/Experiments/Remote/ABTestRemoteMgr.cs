using Anvil;
using MainGame.Net;
using WrynFramework;
using static GameScripts.ABTest.ABTestMap;

namespace GameScripts.ABTest;

/// <summary>Lets a server decide about groups. What it answers in one run holds from the next one on, so that no group changes during play.</summary>
public sealed class ABTestRemoteMgr : TSingleton<ABTestRemoteMgr>
{
    public const int UserTypeNew = 1, UserTypeOld = 2, UserTypeAll = 3;
    const string KEY_USER_DEBUG_SERVER = "key_user_debug_server";
    const string ConfigKey = "remote_abtest_config";

    /// <summary>What the server may decide, by its names for the groups.</summary>
    public Dictionary<string, ABTestMapValue> Groups { get; set; } = GetABTestMap();

    /// <summary>Whether builds for trying out ask the server's twin.</summary>
    public static bool UserDebugServer
    {
        get => CPlayerPrefs.GetBool(KEY_USER_DEBUG_SERVER, true);
        set => CPlayerPrefs.SetBool(KEY_USER_DEBUG_SERVER, value);
    }

    public static bool IsDebugServer() => AppConfig.S.appMode != APP_MODE.ReleaseMode && UserDebugServer;

    public void Init()
    {
        Log.i($"[ABTest] init = {Groups.Count}, User = {AppVersionMgr.S.State}");
        HandlerRemoteGroups();
        LoadLastConfigs().Forget();
    }

    /// <summary>Applies what the last run was answered.</summary>
    public void HandlerRemoteGroups()
    {
        if (Groups.Count == 0 || LoadLocalConfig() is not { } config) return;
        foreach (var info in config.result!) HandlerConfig(info);
    }

    public LoadABTestResult? LoadLocalConfig() => FormatToConfig(CPlayerPrefs.GetString(ConfigKey, ""));

    /// <summary>Null unless the server had something to say.</summary>
    public LoadABTestResult? FormatToConfig(string? json) =>
        string.IsNullOrEmpty(json) || JsonHelper.ToObject<LoadABTestResult>(json) is not { code: LoadABTestResult.Success, result.Length: > 0 } config ? null : config;

    public void HandlerConfig(LoadABTestInfo? info)
    {
        if (info?.config is not { Length: > 0 } groups) return;
        Log.i($"[ABTest] 处理服务器分组策略: {info.name}");
        foreach (var group in groups)
            if (group is not null) ToRemoteGroup(group);
    }

    public void ToRemoteGroup(LoadABTestConfig config)
    {
        var label = config.full_scale_label ?? "";
        if (!Groups.TryGetValue(label, out var group))
        {
            Log.i($"[ABTest] 不支持的标签 = {label}");
            return;
        }
        Log.i($"[ABTest] 服务器策略: {JsonHelper.ToJson(config)}");
        var country = LocationUtilities.GetCountyCode().ToUpperInvariant();
        if (config.exclude_countries?.Contains(country) == true) Log.i($"[ABTest] 排除的国家, Group = {label}, country = {country}");
        else if (config.include_countries is { Count: > 0 } included && !included.Contains(country))
            Log.i($"[ABTest] 不包含该国家, Group = {label}, country = {country}");
        else if (!IsUserType(FormatUserType(config.usertype)))
            Log.i($"[ABTest] 用户类型参数不匹配, Group = {label}, UserType = {AppVersionMgr.S.State}");
        else GroupWithRemoteConfig(group);
    }

    /// <summary>0 for a type that nobody is of.</summary>
    public int FormatUserType(string? type) => type?.ToLowerInvariant() switch
    {
        "new" => UserTypeNew,
        "old" => UserTypeOld,
        "all" => UserTypeAll,
        _ => 0,
    };

    public void GroupWithRemoteConfig(ABTestMapValue group)
    {
        Log.i($"[ABTest] 应用服务器配置: key = {group.key}, value = {group.value}, label = {group.group}");
        ABTestMgr.S.SetAbTestGroup(group.key, group.value);
    }

    /// <summary>Asks for the next run. Without a valid answer the last one stays.</summary>
    public async Task LoadLastConfigs()
    {
        var twin = IsDebugServer() ? "Debug" : "";
        if (BuildSettings.Get($"Experiment{twin}Host") is not { Length: > 0 } host) return;
        var json = await LoadAbTest.LoadABTestAsync($"https://{host}", BuildSettings.Get($"Experiment{twin}Key"));
        Log.i($"[ABTest] json === {json}");
        if (FormatToConfig(json) is null) return;
        CPlayerPrefs.SetString(ConfigKey, json);
        Log.i($"[ABTest] 参数校验完成，下次启动后生效 === {json}");
    }

    static bool IsUserType(int type) => type == UserTypeAll || type == (AppVersionMgr.S.State == UserState.Old ? UserTypeOld : UserTypeNew);
}
