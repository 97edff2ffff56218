namespace GameScripts.Model;

/// <summary>One tile slot. Rows grow downwards, both axes count half tiles.</summary>
public sealed class LevelLayer
{
    /// <summary>The row.</summary>
    public int x;
    /// <summary>The column.</summary>
    public int y;
    /// <summary>The tile's icon, once the level is prepared.</summary>
    public int group;
    /// <summary>The tile starts face-down.</summary>
    public bool back;

    public LevelLayer()
    {
    }

    public LevelLayer(int x, int y, int group)
    {
        this.x = x;
        this.y = y;
        this.group = group;
    }
}
