namespace GameEditorScripts;

/// <summary>A tile of a drawn layout. Its axes are not those of the editor: x is the column, y the row, z the layer.</summary>
public sealed class LayerTileData
{
    public int x;
    public int y;
    public int z;
    public int id;
}
