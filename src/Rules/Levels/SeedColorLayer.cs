namespace GameScripts.Model;

/// <summary>The colour of a range of layers in a <see cref="SeedColor"/>.</summary>
public sealed class SeedColorLayer
{
    public int start;
    public int end;
    public int color;
}
