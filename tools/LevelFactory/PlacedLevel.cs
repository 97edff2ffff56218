using Tilewren.Rules;

namespace Tilewren.LevelFactory;

/// <summary>One row of the level tables: a level with its easier variants, in order of use.</summary>
/// <param name="Number">Its place in the sequence; from <see cref="LevelSet.FirstTail"/> on it is drawn by its letter.</param>
record PlacedLevel(int Number, LayoutDrawing Layout, LevelPlace Place, DealtLevel Level, IReadOnlyList<DealtLevel> Easier)
{
    public string Name => $"lv_{Place.Letter}_{Number:000}";

    public IEnumerable<string> EasierNames => Easier.Select((_, i) => $"{Name}_r{i + 1}");

    public bool IsTail => Number >= LevelSet.FirstTail;
}
