using GameEditorScripts;
using Tilewren.Rules;

namespace Tilewren.LevelFactory;

/// <summary>One row of the level tables: a level with its easier variants, in order of use.</summary>
/// <param name="Returns">It is one of those that repeat for ever once all drawings have been played.</param>
record PlacedLevel(int Number, LayoutDrawing Layout, LevelPlace Place, bool Returns, EditorLevelConfig Level, IReadOnlyList<EditorLevelConfig> Easier)
{
    public string Name => $"lv_{Place.Letter}_{Number:000}";

    public IEnumerable<string> EasierNames => Easier.Select((_, i) => $"{Name}_r{i + 1}");

    /// <summary>Who meets the level in the game for the first time, or after so many losses.</summary>
    public SimulatedPlayer Player(int losses) =>
        SimulatedPlayer.Of(losses == 0 || Easier.Count == 0 ? Level : Easier[Math.Min(losses, Easier.Count) - 1], losses);
}
