namespace GameEditorScripts;

/// <summary>One colouring of a layout.</summary>
public sealed class EditorSeed
{
    public int color;
    public int color4;
    /// <summary>What the deal was drawn with; -1 before the first.</summary>
    public int seed = -1;
    /// <summary>Pairs by colour group.</summary>
    public OrderedDictionary<int, int>? groups;
    /// <summary>The group of every tile, by layer, row and column.</summary>
    public List<int>? ids;
    /// <summary>In the same order: 1 lies face-down.</summary>
    public List<int>? types;
}
