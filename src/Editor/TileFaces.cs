namespace GameEditorScripts;

/// <summary>The pictures on the tiles.</summary>
static class TileFaces
{
    /// <summary>The editor's own, for ids that the game has no picture for.</summary>
    public static IReadOnlyList<Picture> Icons { get; set; } = [];

    public static Picture? Get(int id) => MahjongIconHelper.GetIconWithId(id) ?? (id >= 0 && id < Icons.Count ? Icons[id] : null);
}
