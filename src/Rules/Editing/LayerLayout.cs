namespace GameEditorScripts;

/// <summary>A layout as the drawing tool writes it.</summary>
public sealed class LayerLayout
{
    public string? id;
    public List<LayerTileData>? data;
}
