namespace GameEditorScripts;

/// <summary>One layer of a layout, its tiles by row, then column.</summary>
public sealed class EditorLayerConfig
{
    public int layer;
    public List<EditorLayerItem>? items;

    public EditorLayerConfig()
    {
    }

    public EditorLayerConfig(int layer, List<EditorLayerItem> items)
    {
        this.layer = layer;
        this.items = items;
    }
}
