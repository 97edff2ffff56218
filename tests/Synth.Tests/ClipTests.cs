/*
 * Renders the recipes in the sound folder and measures the samples: effects must be short, silent
 * at both ends and within a range of loudness, while loops must be long, quiet and the same at
 * each rendering. A last test parses the notes without rendering and holds them to five pitches in
 * any octave. A new recipe is tested once its name is in one of the two lists.
 */
namespace Tilewren.Sound.Tests;

/// <summary>The game's own clips, as the build makes them.</summary>
public class ClipTests
{
    static readonly string[] Loops = ["bgm3_modern_style", "bgm_game"];

    static readonly string[] Effects =
    [
        "tile_click_2", "mahjong_show_sd", "mahjong_deselect_sd", "mahjong_match_2", "sound_clear_diamond", "sound_clear_wood",
        "sound_clear_marble", "shuffle_use_sd", "hint", "MagicWand", "stoneBreak", "extra_score_remove", "combo_tile_sd",
        "maple_sound_2", "dlg_show_sd", "flyingicon", "sound_clearall", "sound_frameopen", "sound_flydone", "sound_flyreward",
        "sound_clutch1", "sound_clutch2", "encourage_great", "encourage_awesome", "encourage_epic", "encourage_fantastic",
        "encourage_unstoppable", "sound_guide_3_encourage", "sound_guide_4_encourage", "gamefailed", "success_4",
        "succeed_sound_s", "succeed_sound_a", "succeed_sound_arrow", "sound_slot_move", "sound_slot_mid", "sound_slot_high",
        "ranking_board_down", "target_card", "button", "sound_emojiv2_1", "sound_emojiv2_2", "sound_emojiv2_3",
        "sound_emojiv2_4", "daily_victories_open", "daily_victories_check", "wren_song",
    ];

    public static TheoryData<string> AllEffects => [.. Effects];
    public static TheoryData<string> AllLoops => [.. Loops];

    static string Recipe(string name) => File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "sound", name + ".txt"));

    [Theory]
    [MemberData(nameof(AllEffects))]
    public void AnEffectBeginsAndEndsInSilenceAndIsNeverTooLoud(string name)
    {
        var clip = Synth.Render(Recipe(name));

        // The cast matters: Math.Abs on a short throws for -32768, which has no positive
        // counterpart.
        Assert.InRange(clip.Samples.Max(sample => Math.Abs((int)sample)), 7000, 21000);
        // Samples alternate between left and right, so two of them are one moment on both sides. A
        // jump there would be heard as a click.
        Assert.All(clip.Samples[..2].Concat(clip.Samples[^2..]), sample => Assert.InRange(sample, -3, 3));
        // An average far from 0 would mean that the whole wave is shifted to one side.
        Assert.InRange(clip.Samples.Average(sample => sample), -3, 3);
        Assert.InRange(clip.Seconds, 0.03, 4);
    }

    [Theory]
    [MemberData(nameof(AllLoops))]
    public void MusicIsLongQuietAndAlwaysTheSame(string name)
    {
        var clip = Synth.Render(Recipe(name));

        Assert.InRange(clip.Seconds, 60, 90);
        // Level is a root mean square, so the bounds are about 1800 and 3600 of 32767. The last
        // hundredth of a second is left out, which keeps the rounded span within the samples.
        Assert.InRange(clip.Level(0, clip.Seconds - 0.01) / short.MaxValue, 0.055, 0.11);
        Assert.Equal(clip.Samples, Synth.Render(Recipe(name)).Samples);
    }

    [Fact]
    public void AllClipsShareTheFiveNotesOfTheMusic()
    {
        // The remainder by 12 drops the octave: 67 and 79 both leave 7.
        var foreign = from name in Effects.Concat(Loops)
                      from note in Sound.Recipe.Parse(Recipe(name)).Notes
                      where note.Pitch % 12 is not (7 or 9 or 11 or 2 or 4)
                      select $"{name} {note.Pitch}";
        Assert.Empty(foreign);
    }
}
