using System.Numerics;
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
        // Levels of other folders may have the same names.
        var drafts = Path.Combine(PlayerFolder.Path, "drafts", Uri.EscapeDataString(Path.GetFullPath(dataFolder)));
        Levels = new(dataFolder, drafts, new EditorPreferences()) { LogInfo = Journal.Info, LogError = Journal.Error };
        Levels.InitStepCount();
        var stage = Stage.Current;
        stage.LeastSize = LeastSize;
        stage.QuitStarted += Levels.KeepDraft;
        stage.Assets.Template("LevelEditor").Clone(stage.Root);
    }
}
