namespace GameScripts.Model;

/// <summary>A range of colourings that share the colours of their layers.</summary>
public sealed class SeedColor
{
    public int start;
    public int end;
    public List<SeedColorLayer>? layers;
}
