/*
 * Ties six text fields to the level data's seed filter. When an edit ends, the text is submitted
 * with the number of its field, the filter that results is stored, and all the fields are written
 * again from it.
 */
using System.Globalization;

namespace GameEditorScripts;

/// <summary>Six fields that say which colourings are accepted.</summary>
public sealed class RandomCount : Component
{
    /// <summary>Deadlock rate, danger and initial pairs, each from and to.</summary>
    public TextInput[] inputs = [];

    static EditorConfigMgr Levels => LevelEditor.Levels;

    protected override void OnCreate()
    {
        UpdateInputField();
        foreach (var (bound, input) in inputs.Index())
            input.Ended += text =>
            {
                Levels.UpdateSeedFilterRange(Levels.SeedFilter.Submit(bound, text));
                UpdateInputField();
            };
    }

    void UpdateInputField()
    {
        var filter = Levels.SeedFilter;
        // The order must match that of inputs, whose position is also the bound given to Submit.
        IFormattable[] values = [filter.DeadlockMin, filter.DeadlockMax, filter.DangerMin, filter.DangerMax, filter.InitialPairsMin, filter.InitialPairsMax];
        // Floats get two decimals, so 1.5 is shown as 1.50; whole numbers stay plain.
        foreach (var (input, value) in inputs.Zip(values)) input.SetWithoutNotify(value.ToString(value is float ? "F2" : null, CultureInfo.InvariantCulture));
    }
}
