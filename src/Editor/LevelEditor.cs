using System.Numerics;
using System.Security.Cryptography;
using System.Text;
using GameScripts.App;

namespace GameEditorScripts;

/// <summary>The way into the level editor, for the program and for tests.</summary>
public static class LevelEditor
{
    /// <summary>The smallest screen on which all its parts have room.</summary>
    public static readonly Vector2 LeastSize = new(3000, 1920);

    /// <summary>The game's authored content, from which it is built; outside the project a folder of the user's own.</summary>
    public static string ContentFolder
    {
        get
        {
            for (var folder = AppContext.BaseDirectory; folder is not null; folder = Path.GetDirectoryName(folder))
                if (Directory.Exists(Path.Combine(folder, "content", "GameEditor"))) return Path.Combine(folder, "content");
            return Path.Combine(PlayerFolder.Default, "Editor");
        }
    }

    /// <summary>The level being edited, its files and the settings.</summary>
    public static EditorConfigMgr Levels { get; private set; } = null!;

    /// <summary>Opens the editor on the current stage.</summary>
    /// <param name="dataFolder">The folder whose GameEditor folder holds the levels.</param>
    public static void Open(string dataFolder)
    {
        TilewrenGame.Prepare();
        Templates.Register(typeof(LevelEditor).Assembly);
        Levels = new(dataFolder, DraftFolder(dataFolder), new EditorPreferences()) { LogInfo = Journal.Info, LogError = Journal.Error };
        Levels.InitStepCount();
        var stage = Stage.Current;
        stage.LeastSize = LeastSize;
        stage.QuitStarted += Levels.KeepDraft;
        stage.Assets.Template("LevelEditor").Clone(stage.Root);
    }

    /// <summary>Levels of other folders may have the same names, so each has drafts of its own.</summary>
    static string DraftFolder(string dataFolder)
    {
        const int LongestName = 200;
        var name = Uri.EscapeDataString(Path.GetFullPath(dataFolder));
        if (name.Length > LongestName) name = Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(name)));
        return Path.Combine(PlayerFolder.Path, "drafts", name);
    }
}
