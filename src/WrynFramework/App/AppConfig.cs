using System.Text;
using Anvil;

namespace WrynFramework;

/// <summary>How this build of the game runs. It is read from the content once; without the file the defaults hold.</summary>
public sealed class AppConfig
{
    static AppConfig? m_Instance;

    public APP_MODE appMode = APP_MODE.ReleaseMode;

    /// <summary>Every resource lies beside the program: nothing is checked or downloaded.</summary>
    public bool loadInEditor = true;

    public LogFlag logFlag = LogFlag.Normal | LogFlag.Warning | LogFlag.Error | LogFlag.Exception
        | LogFlag.SDK_ERROR | LogFlag.Net_ERROR | LogFlag.AD_ERROR | LogFlag.Framework_ERROR | LogFlag.Game_ERROR;

    public DebugTool_MODE debugToolMode = DebugTool_MODE.Off;

    public static AppConfig S
    {
        get
        {
            if (m_Instance is not null) return m_Instance;
            m_Instance = LoadInstance() ?? new AppConfig();
            m_Instance.InitAppConfig();
            return m_Instance;
        }
    }

    /// <summary>Reads the file anew, which holds from then on; null, after a log line, when there is none.</summary>
    public static AppConfig? LoadInstance()
    {
        var name = PathHelper.GetResourcesRelatedPath(ProjectPathConfig.appConfigPath);
        var file = Stage.Current.Assets.Read(name + ".json");
        if ((file is null ? null : JsonHelper.ToObject<AppConfig>(Encoding.UTF8.GetString(file))) is not { } config)
        {
            Log.ErrorLog_FrameWork($"Not Find App Config:{name}, Please Create First");
            return null;
        }
        Journal.Info($"appMode:{config.appMode} logFlag:{config.logFlag} debugmode:{config.debugToolMode}");
        Log.Log_FrameWork("app config load finish");
        return m_Instance = config;
    }

    /// <summary>Switches on the log categories that the configuration names.</summary>
    public void InitAppConfig()
    {
        Log.CurLogFlag = logFlag;
        Log.Log_FrameWork("[AppConfig] init");
    }

    internal static void Forget() => m_Instance = null;
}
