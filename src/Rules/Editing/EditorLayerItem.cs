namespace GameEditorScripts;

/// <summary>One tile slot: row, column, and a colour group that only levels without seeds use.</summary>
public sealed class EditorLayerItem
{
    public int x;
    public int y;
    public int group;

    public EditorLayerItem()
    {
    }

    public EditorLayerItem(int x, int y, int group = 0)
    {
        this.x = x;
        this.y = y;
        this.group = group;
    }
}
