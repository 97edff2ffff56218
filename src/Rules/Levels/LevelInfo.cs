namespace GameScripts.Model;

/// <summary>A level as its file holds it: a layout and its colourings. The loader adds where it came from.</summary>
public sealed class LevelInfo
{
    public int level;
    /// <summary>The guide stage of level 1 that the record was loaded for, else 0.</summary>
    public int guideLevel;
    /// <summary>Number of the level file played; differs from <see cref="level"/> once the numbered files repeat.</summary>
    public int real;
    public bool first = true;
    public int count;
    public string? levelFile;
    public int levelDiff;
    public List<LevelSeed>? seeds;
    /// <summary>The tile slots by layer number; lower numbers lie underneath.</summary>
    public OrderedDictionary<int, List<LevelLayer>>? layers;

    public int CountTiles() => layers?.Values.Sum(tiles => tiles?.Count ?? 0) ?? 0;
}
