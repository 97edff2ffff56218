/*
 * Parses an editor level, builds a LevelInfo from it and writes that as JSON without default
 * values. The public method orders each layer's tiles by x, then y, and calls the private one for
 * each colouring, which joins it with the simulated figures stored under the same seed number.
 */
using System.Text.Json;
using System.Text.Json.Serialization;
using GameEditorScripts;
using GameScripts.Model;
using Tilewren.Rules;

namespace Tilewren.Content;

/// <summary>Turns a level of the editor into one of the game.</summary>
static class LevelConverter
{
    // Members that have their default would double a file's length.
    static readonly JsonSerializerOptions Sparse = new(LevelJson.Options) { DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingDefault };

    public static byte[] Convert(byte[] file)
    {
        // A file that holds only null becomes an empty level; broken JSON throws, and Converter
        // reports the place.
        var level = JsonSerializer.Deserialize<EditorLevelConfig>(file, LevelJson.Options) ?? new();
        return JsonSerializer.SerializeToUtf8Bytes(new LevelInfo
        {
            levelDiff = level.level > 0 ? LevelPlace.Of(level.level).Difficulty : 0,
            // The tiles of a level without colourings carry their faces themselves.
            seeds = level.seeds is { Count: > 0 } seeds ? [.. seeds.Values.Select(seed => Convert(level, seed))] : [new() { seed = 1, groups = [], ids = [] }],
            layers = new((level.layers ?? []).Select(layer => KeyValuePair.Create(layer.Key,
                (layer.Value.items ?? []).OrderBy(item => item.x).ThenBy(item => item.y).Select(item => new LevelLayer(item.x, item.y, item.group)).ToList()))),
        }, Sparse);
    }

    static LevelSeed Convert(EditorLevelConfig level, EditorSeed seed)
    {
        // A colouring that was never simulated gets a fresh record in place of its figures.
        var info = level.simulates?.GetValueOrDefault(seed.seed) ?? new();
        // Types matter only if a 1 is among them: 0, 0, 0 becomes null and is left out of the
        // file.
        return new()
        {
            seed = seed.seed,
            groups = seed.groups,
            ids = seed.ids,
            types = seed.types?.Contains(1) == true ? seed.types : null,
            deadlockRate = info.deadlockRate,
            deadlockProgressAvg = info.deadlockProgressAvg,
            deadlockProgressMedian = info.deadlockProgressMedian,
            initialRemovablePairs = info.initialRemovablePairs,
            dangerFactor = info.dangerFactor,
        };
    }
}
