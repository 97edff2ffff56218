namespace GameScripts.Model;

/// <summary>One slot of the holder in a <see cref="BoardCache"/>.</summary>
public sealed class HolderItemCache
{
    public int iconId;
    public int row;
    public int col;
    public int layer;
}
