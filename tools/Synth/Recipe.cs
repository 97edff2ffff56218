/*
 * Reads the text of a sound into settings, voices and timed notes, which the mixer then plays.
 * Parse is the only way to get a recipe: it hands each line to Read, which sorts it into notes, a
 * voice or a setting, and then checks the whole. Lines work on shared state in the order written,
 * so a voice must be defined before its notes, and the step set before the notes that use it.
 * Format errors and unknown names come out as a RecipeError with the line number.
 */
using System.Globalization;
using Tilewren.Sound.Instruments;

namespace Tilewren.Sound;

/// <summary>A sound as written down by a person: settings, voices and their notes. content/sound/README.md explains the writing.</summary>
public sealed class Recipe
{
    /// <summary>
    /// These instances are shared by all recipes, so an instrument must keep no state between
    /// notes.
    /// </summary>
    static readonly Dictionary<string, IInstrument> Instruments = new()
    {
        ["string"] = new PluckedString(),
        ["marimba"] = new Struck(0.25, (1, 1, 1), (3.93, 0.22, 0.35), (9.6, 0.06, 0.12)),
        ["wood"] = new Struck(0.5, (1, 1, 1), (2.57, 0.45, 0.6), (4.95, 0.2, 0.4)),
        ["kalimba"] = new Struck(0.12, (1, 1, 1), (2.003, 0.12, 0.7), (5.42, 0.14, 0.2), (6.27, 0.1, 0.15)),
        ["bell"] = new Struck(0.03, (1, 1, 1), (1.0015, 0.35, 0.9), (2.01, 0.3, 0.7), (3.02, 0.16, 0.45), (4.21, 0.1, 0.3), (5.43, 0.05, 0.2)),
        ["pad"] = new Pad(),
        ["breath"] = new Breath(),
        ["whistle"] = new Whistle(),
        ["drum"] = new Drum(),
    };

    readonly Dictionary<string, Voice> _voices = [];
    /// <summary>
    /// How many steps each voice has written so far: the place where its next line goes on, and in
    /// the end its length.
    /// </summary>
    readonly Dictionary<string, int> _steps = [];
    readonly List<Note> _notes = [];

    public double Step { get; private set; } = 0.1;
    public double Peak { get; private set; } = -9;
    public double Reverb { get; private set; }
    public double Room { get; private set; } = 1;
    public int Rate { get; private set; } = 44100;
    public bool Loop { get; private set; }
    public IReadOnlyList<Note> Notes => _notes;

    /// <summary>How long the written notes are held; what rings on isn't counted.</summary>
    public double Seconds => _steps.Values.DefaultIfEmpty().Max() * Step;

    Recipe()
    {
    }

    public static Recipe Parse(string text)
    {
        var recipe = new Recipe();
        var number = 0;
        foreach (var raw in text.Split('\n'))
        {
            number++;
            var line = raw.Trim();
            if (line.Length == 0 || line[0] == '#')
                continue;
            try
            {
                recipe.Read(line);
            }
            catch (Exception fault) when (fault is FormatException or KeyNotFoundException)
            {
                throw new RecipeError($"{fault.Message} in \"{line}\"", number);
            }
        }

        if (recipe._notes.Count == 0)
            throw new RecipeError("there are no notes", number);
        // The mixer makes a loop as long as its longest voice, so a shorter one would leave a gap
        // on each round. Rests count towards the length.
        if (recipe.Loop && recipe._steps.Values.Distinct().Count() > 1)
            throw new RecipeError($"a loop's voices must be equally long: {string.Join(", ", recipe._steps)}", number);
        return recipe;
    }

    void Read(string line)
    {
        // The bar is looked for first, and must not be the line's first character, since a voice
        // name has to stand before it. A voice line splits only at its first equals sign, so "lead
        // = string gain=0.5" keeps "gain=0.5" whole for ReadVoice.
        if (line.IndexOf('|') is > 0 and var bar)
            ReadNotes(line[..bar].Trim(), line[bar..].Split([' ', '|'], StringSplitOptions.RemoveEmptyEntries));
        else if (line.Split('=', 2, StringSplitOptions.TrimEntries) is [var name, var played] && !name.Contains(' '))
            _voices.Add(name, ReadVoice(played.Split(' ', StringSplitOptions.RemoveEmptyEntries)));
        else
            ReadSetting(line.Split(' ', StringSplitOptions.RemoveEmptyEntries));
    }

    void ReadSetting(string[] words)
    {
        // The patterns fix the number of words too: "step" without a value is no setting.
        switch (words)
        {
            case ["loop"]: Loop = true; break;
            case ["step", var value]: Step = Number(value); break;
            case ["peak", var value]: Peak = Number(value); break;
            case ["rate", var value]: Rate = (int)Number(value); break;
            case ["reverb", var share, var seconds]: (Reverb, Room) = (Number(share), Number(seconds)); break;
            default: throw new FormatException("not a setting");
        }
    }

    static Voice ReadVoice(string[] words)
    {
        // An unknown instrument throws KeyNotFoundException here, which Parse turns into a
        // RecipeError.
        var voice = new Voice(Instruments[words[0]]);
        foreach (var word in words.Skip(1))
        {
            var parts = word.Split('=');
            // The value is parsed before the name is looked at, so a word without an equals sign
            // fails as a number unless it is one.
            var value = Number(parts[^1]);
            voice = parts[0] switch
            {
                "gain" => voice with { Gain = value },
                "pan" => voice with { Pan = value },
                "width" => voice with { Width = value },
                "attack" => voice with { Attack = value },
                "decay" => voice with { Decay = value },
                "bright" => voice with { Bright = value },
                "glide" => voice with { Glide = value },
                "strum" => voice with { Strum = value },
                "loose" => voice with { Loose = value },
                _ => throw new FormatException($"a voice has no \"{parts[0]}\""),
            };
        }

        return voice;
    }

    void ReadNotes(string name, string[] steps)
    {
        var voice = _voices[name];
        // A voice's second line continues where its first ended; a new voice starts at step 0.
        var at = _steps.GetValueOrDefault(name);
        for (var i = 0; i < steps.Length; i++, at++)
        {
            // Rests and holds make no note, but the loop still moves on by a step.
            if (steps[i] is "." or "-")
                continue;
            // Counts the dashes that follow directly: "A4 - - ." is held for 3 steps, 0.3 seconds
            // at the default step. A dash at the start of the next line doesn't lengthen the note.
            var held = 1 + steps.Skip(i + 1).TakeWhile(step => step == "-").Count();
            // The factor holds for the whole chord: "C4+E4*0.5" plays both notes at 0.5. Without
            // one, loudness is 1.
            var (chord, loudness) = steps[i].Split('*') is [var pitches, var factor] ? (pitches, Number(factor)) : (steps[i], 1);
            // Strum delays each further note of a chord: at 0.02 the third starts 0.04 seconds
            // after the first.
            foreach (var (order, pitch) in chord.Split('+').Index())
                _notes.Add(new Note(voice, at * Step + order * voice.Strum, held * Step, Pitch(pitch), loudness));
        }

        _steps[name] = at;
    }

    /// <summary>
    /// Invariant, so that a recipe reads the same on a machine whose decimal sign is a comma.
    /// </summary>
    static double Number(string text) => double.Parse(text, CultureInfo.InvariantCulture);

    /// <summary>"F#4": letter, perhaps a sharp, octave.</summary>
    static int Pitch(string name)
    {
        // A letter's place in this string is its semitone above C; the blanks stand for the black
        // keys, which is why a blank name is refused below.
        var semitone = "C D EF G A B".IndexOf(name[0]);
        if (semitone < 0 || name[0] == ' ')
            throw new FormatException($"no note is called \"{name}\"");
        // Asks for three characters, so "F#" without an octave isn't taken as a sharp and fails
        // when "#" is read as a number.
        var sharp = name.Length > 2 && name[1] == '#' ? 1 : 0;
        // Octave 4 gives 48 + 12, so "A4" is 60 + 9 = 69 and "F#4" is 60 + 5 + 1 = 66.
        return (int)Number(name[(1 + sharp)..]) * 12 + 12 + semitone + sharp;
    }
}
