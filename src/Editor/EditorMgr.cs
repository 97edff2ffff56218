namespace GameEditorScripts;

/// <summary>The editor's root: shows the level being edited, or a test play of it.</summary>
public sealed class EditorMgr : Component
{
    public GameEditor editor = null!;
    public GamePlay play = null!;
    /// <summary>Pictures for faces that the game has none for, by number.</summary>
    public List<Picture> icons = [];

    public void ShowEditorMode()
    {
        play.Node.Active = false;
        editor.Node.Active = true;
        editor.InitConfig();
    }

    public void ShowPlayMode(int seed)
    {
        if (LevelEditor.Levels.CopyConfig() is not { } level) return;
        editor.KeepDraft();
        editor.Node.Active = false;
        play.Node.Active = true;
        play.PlayGame(level, seed);
    }

    protected override void OnStart()
    {
        TileFaces.Icons = icons;
        editor.InitEditorMgr(this);
        play.InitEditorMgr(this);
        ShowEditorMode();
    }
}
