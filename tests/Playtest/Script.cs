/*
 * Runs a playtest written as commands: Play takes the words of the command line first, then each
 * line of the file or input, and Do picks the action by pattern. Commands that settle how the game
 * starts fill fields, and the first use of the Player property builds the player from them. Later
 * commands act on that player, on a LevelPlayer or straight on the game's singletons. A failed
 * check is thrown as an exception, which Play writes out with its line and turns into false. Two
 * separate marks in the event log serve expect with never, and reported.
 */
using System.Globalization;
using System.Numerics;
using Anvil;
using GameScripts.App;
using GameScripts.Core.Enums;
using GameScripts.Manager;
using MainGame;
using MainGame.Manager;
using SdkAdapter;
using Tilewren.Testing;
using WrynFramework;

namespace Tilewren.Playtest;

/// <summary>A played game as a text, one command a line.</summary>
public sealed partial class Script
{
    /// <summary>
    /// Only printed as help, and not read by the parser, so a new case in Do needs its line here
    /// too.
    /// </summary>
    public const string Commands = """
        First, before anything is played:
          data DIR              the folder with the saves; without it an empty one
          seed N                makes chance repeatable
          lang NAME             the system's language, such as fr or pt-BR
          ads off               the game has no advertisements
          ads all               those that come by themselves come too, as in ./play --debug
          remind yes|no         the system asks whether the game may remind, and the player answers
          debug                 opens the developers' tools
          fit                   fails at the end when a text that was shown has no room there in some language
          listen                hears all sounds together, for the command loud
        Then:
          size W H              the window, in pixels
          try QUESTION ANSWER   another variant than the settled one; questions are those of GameVersionMgr
          pace SECONDS          how long the player looks for each tile when winning; by default he needs no time
          changes N             draws only what changes, as the window does, and fails when each Nth frame isn't as if drawn anew
          show NAME             of the level screen's words and effects: those of its methods that begin with Test
          level N               comes to this level
          set NAME N            a number in the saves, such as passLevelCount
          empty                 no boosters are left
          wait SECONDS          lets game time go by
          tap X,Y               on the virtual screen: 1080 x 1920, the origin in the middle, y up
          tap NODE              a path, or the end of one
          drag X,Y X,Y SECONDS
          pairs N               taps so many tiles that make pairs
          win                   plays the level to its end, and watches the advertisement that may follow
          play                  the same without watching
          watch [SECONDS]       looks at an advertisement for so long, or to its end, and closes it
          levels N              wins so many levels, and goes on to the next after each
          lose                  fills the tray with tiles that don't match
          owns BOOSTER N        fails when the player has another number of them
          loud LEAST MOST       says how loud the play was, in LUFS; fails outside these limits, and when sounds were clipped
          kept                  fails when the board isn't as it was before the last kill
          key NAME              Escape is the back key
          until NODE SECONDS    fails when the node can't be seen by then
          gone NODE [SECONDS]   fails when it can still be seen
          text NODE VALUE       fails when it shows another text
          place NODE X,Y        fails when its middle is elsewhere on the virtual screen
          tree [FILE]           what can be seen: paths, places, sizes, texts
          shot FILE.png
          strip FILE.png COUNT SECONDS    moments side by side
          log FILE              the events reported so far, one JSON object a line
          ad fill on|off        whether there are advertisements to load
          ad load SECONDS       how long that takes
          ad pays DOLLARS       what one brings
          ad next COURSE        how the next one goes wrong: fails, silent, vanishes or twice
          ad hide               takes the banner away
          disk full|free        whether there is room for the saves
          away SECONDS          the window is minimised for so long
          day [COUNT]           later days, seen by the running game
          expect TEXT           fails when no event reported since the last expect holds the text
          never TEXT            fails when one does
          reported SERVICE EVENT [ARGUMENT[=VALUE]] [...]
                                fails unless this was reported once, after what was asked for before
          kill                  as a power cut does; then starts again on the same data
        # begins a remark.
        """;

    readonly string _file;
    readonly string[] _first;
    /// <summary>
    /// The same object that DateHelper.Clock holds while the script plays; day and away set it
    /// forward.
    /// </summary>
    readonly PlayedClock _clock;
    readonly ReportedEvents _reported = new();
    Phone? _phone;
    /// <summary>
    /// _board is the description taken at the last kill, for kept to compare with. It is null
    /// before the first.
    /// </summary>
    string? _data, _language, _board, _ads;
    int? _seed;
    bool _debug, _fit;
    double _pace;
    /// <summary>
    /// Index of the first line of the event log that expect and never still look at.
    /// </summary>
    int _eventsSeen;
    Player? _player;
    /// <summary>
    /// Held only while the disk is full; null means that there is room.
    /// </summary>
    FullDisk? _fullDisk;
    Translations? _translations;
    Ears? _ears;

    public Script(string file, params string[] first)
    {
        (_file, _first) = (file, first);
        // The clock asks for the field and not for the property, which would start the player just
        // by telling the time. Until there is a player it counts nothing as played.
        DateHelper.Clock = _clock = new(() => _player);
    }

    /// <summary>
    /// Starts the player at first use. Merely reading this closes the time for settings such as
    /// seed, whose cases demand that _player is null.
    /// </summary>
    Player Player => _player ??= Begin();

    /// <summary>
    /// A new one for each use, so a changed pace counts at once. The face-down tiles it remembers
    /// last for one command: "pairs 2" knows at its second tap what the first turned over, two
    /// times "pairs 1" doesn't.
    /// </summary>
    LevelPlayer Level => new(Player) { Pace = _pace };

    /// <summary>False, with the line at fault written out, when a check fails.</summary>
    public bool Play()
    {
        var number = 0;
        try
        {
            // Runs before the file is opened, so a setting given on the command line comes before
            // those in the script. Without such words the array is empty and Do does nothing.
            Do(_first);
            foreach (var line in _file == "-" ? Lines(Console.In) : File.ReadLines(_file))
            {
                number++;
                try
                {
                    // A remark is cut off first and empty pieces are dropped, so "tap  a # b"
                    // becomes "tap" and "a". A blank line gives no words. An argument can't hold a
                    // "#".
                    Do(line.Split('#')[0].Split(' ', StringSplitOptions.RemoveEmptyEntries));
                }
                catch (Exception exception) when (exception is CheckFailed or FormatException or IOException)
                {
                    Console.Error.WriteLine($"{_file}({number}): {line.Trim()}: {exception.Message}");
                    return false;
                }
            }
            // Texts without room don't stop the script; they are listed after its last line, and
            // any of them makes the result false.
            _translations?.Faults.ForEach(Console.Error.WriteLine);
            return _translations is null or { Faults.Count: 0 };
        }
        finally
        {
            // This runs after failures too. The clock is static and would outlive the script, so
            // the system's is put back, after the player has ended.
            FreeDisk();
            _player?.Dispose();
            DateHelper.Clock = TimeProvider.System;
        }
    }

    void Do(string[] words)
    {
        // The first case that fits wins, so narrow patterns stand before wide ones. A setting that
        // comes after the start fails its guard, falls through to the default and is reported as
        // "not here".
        switch (words)
        {
            case []: break;
            case ["data", var folder] when _player is null: _data = folder; break;
            case ["seed", var seed] when _player is null: _seed = int.Parse(seed); break;
            case ["lang", var name] when _player is null: _language = name; break;
            // The alternatives in the pattern bind no variable, hence the look at words[1].
            case ["ads", "off" or "all"] when _player is null: _ads = words[1]; break;
            case ["remind", "yes" or "no"] when _player is null: _phone = new(words[1] == "yes"); break;
            case ["debug"] when _player is null: _debug = true; break;
            case ["listen"] when _player is null: _ears = new(); break;
            case ["fit"] when _player is null: _fit = true; break;
            case ["size", var width, var height]: Player.WindowSize = new(int.Parse(width), int.Parse(height)); break;
            case ["try", var question, var answer]: Try(question, int.Parse(answer)); break;
            case ["pace", var seconds]: _pace = Number(seconds); break;
            case ["changes", var every]: Player.WatchChanges(int.Parse(every)); break;
            case ["show", var name]: Show(name); break;
            case ["level", var level]: Level.GoTo(int.Parse(level)); break;
            case ["set", var name, var number]: Set(name, int.Parse(number)); break;
            case ["empty"]: UserMgr.S.ClearAllProps(); break;
            case ["wait", var seconds]: Player.Wait(Number(seconds)); break;
            case ["tap", var place] when Point(place) is { } point: Player.Tap(point); break;
            // Reached when the words aren't one point: "tap 0,-500" taps a place, "tap Play
            // Button" a node.
            case ["tap", .. var path]: Player.Tap(Join(path)); break;
            case ["drag", var from, var to, var seconds] when Point(from) is { } a && Point(to) is { } b: Player.Drag(a, b, Number(seconds)); break;
            case ["pairs", var count]: Pairs(int.Parse(count)); break;
            case ["win"]: Win(); break;
            case ["play"]: Level.Win(); break;
            case ["watch"]: Watch(AdCardPanel.Length); break;
            case ["watch", var seconds]: Watch(Number(seconds)); break;
            case ["levels", var count]: Levels(int.Parse(count)); break;
            case ["lose"]: Level.Lose(); break;
            case ["owns", var booster, var count]: Owns(booster, int.Parse(count)); break;
            case ["loud", var least, var most]: Loud(Number(least), Number(most)); break;
            case ["kept"]: Kept(); break;
            case ["key", var name]: Player.Key(name); break;
            // The last word is the time and all between is the path: "until My Node 3" waits for
            // "My Node" with a limit of 3 seconds.
            case ["until", .. var path, var seconds]: Player.Until(Join(path), Number(seconds)); break;
            case ["gone", var path]: Player.Gone(path); break;
            // With more than one word after gone the last is read as seconds, so a name with
            // spaces needs a time behind it.
            case ["gone", .. var path, var seconds]: Player.Gone(Join(path), Number(seconds)); break;
            // The path is a single word here, as the value takes all the rest. Runs of spaces in
            // the value have become one space by the split.
            case ["text", var path, .. var value]: Player.Text(path, Join(value)); break;
            case ["place", var path, var place] when Point(place) is { } point: Place(path, point); break;
            case ["tree"]: Console.Write(Player.Tree()); break;
            case ["tree", var to]: File.WriteAllText(to, Player.Tree()); break;
            case ["shot", var to]: Player.Shot(to); break;
            case ["strip", var to, var count, var seconds]: Player.Strip(to, int.Parse(count), Number(seconds)); break;
            case ["reported", var service, var name, .. var arguments]: _reported.Find(service, name, arguments); break;
            case ["log", var to]: File.Copy(EventLog.FilePath, to, overwrite: true); break;
            case ["ad", "fill", var fills]: AdScript.S.Fills = fills == "on"; break;
            case ["ad", "load", var seconds]: AdScript.S.LoadTime = (float)Number(seconds); break;
            case ["ad", "pays", var dollars]: AdScript.S.Revenue = Number(dollars); break;
            case ["ad", "next", var course]: AdScript.S.Next = Enum.Parse<AdCourse>(course, ignoreCase: true); break;
            case ["ad", "hide"]: GameAdMgr.S.HideBanner(); break;
            // Asking for a full disk twice keeps the first one, so a single "disk free" undoes
            // both.
            case ["disk", "full"]: _fullDisk ??= new(Player.DataFolder); break;
            case ["disk", "free"]: FreeDisk(); break;
            case ["away", var seconds]: Away(Number(seconds)); break;
            // Only the clock jumps; no frame is played until a later command does so.
            case ["day"]: _clock.GoOn(TimeSpan.FromDays(1)); break;
            case ["day", var count]: _clock.GoOn(TimeSpan.FromDays(int.Parse(count))); break;
            case ["expect", .. var text]: Expect(Join(text)); break;
            case ["never", .. var text]: Never(Join(text)); break;
            case ["kill"]: Kill(); break;
            // The editor's commands are tried last, so a word that both know would go to the game.
            default: if (!Edit(words)) throw new FormatException("no such command, or not here"); break;
        }
    }

    Player Begin()
    {
        // _player is still null while this runs, and the settings in the fields are used here for
        // the only time, which is why they can't be changed afterwards.
        var player = new Player(Open, _data, _seed, _language, sound: _ears);
        if (_fit) _translations = new(player);
        return player;
    }

    void Open()
    {
        // The editor replaces the game altogether, so the settings for advertisements and
        // reminders below don't reach it.
        if (OpenEditor()) return;
        TilewrenGame.Open(_debug);
        var assets = Stage.Current.Assets;
        // Kept before assets.Read is replaced; calling assets.Read inside the new function would
        // call that function again without end.
        var read = assets.Read;
        // Done for "off" as well as "all". What sets "off" apart is the next line, where the one
        // file of advertisements reads as an empty JSON list and all other paths go to the old
        // reader.
        if (_ads is not null) GameAdMgr.S.removeAd = false;
        if (_ads == "off") assets.Read = path => path == "Config/ad_configs.json" ? "[]"u8.ToArray() : read(path);
        if (_phone is not null) OutsideServices.S.NotificationPermission = _phone;
    }

    void FreeDisk()
    {
        _fullDisk?.Dispose();
        // Forgotten so that a second call does nothing and a later "disk full" can begin anew.
        _fullDisk = null;
    }

    void Away(double seconds)
    {
        Player.Stage.SetPaused(true);
        // The clock jumps between pausing and resuming, so whatever the game does on its return
        // already sees the later time. The frame at the end lets it act on that.
        _clock.GoOn(TimeSpan.FromSeconds(seconds));
        Player.Stage.SetPaused(false);
        Player.Frames(1);
    }

    /// <summary>Finds the next reported event with the text, and goes on behind it, so that several expectations say an order.</summary>
    void Expect(string text)
    {
        var events = File.ReadAllLines(EventLog.FilePath);
        // The search begins at the mark. With the mark at 5 and a hit at index 7 the mark becomes
        // 8, so the same line can't satisfy two expectations.
        var found = Array.FindIndex(events, _eventsSeen, line => line.Contains(text, StringComparison.Ordinal));
        if (found < 0) throw new CheckFailed($"not reported; since then came\n{string.Join('\n', events[_eventsSeen..])}");
        _eventsSeen = found + 1;
    }

    void Never(string text)
    {
        // Looks at what has been reported from the mark up to now and leaves the mark where it is.
        // Later events need another never.
        if (File.ReadLines(EventLog.FilePath).Skip(_eventsSeen).FirstOrDefault(line => line.Contains(text, StringComparison.Ordinal)) is { } line)
            throw new CheckFailed($"reported: {line}");
    }

    void Try(string question, int answer)
    {
        Player.Until("GamePanel", 10);
        GameVersionMgr.S.Trials[question] = answer;
    }

    void Win()
    {
        Level.Win();
        // Not every win is followed by an advertisement or a result. The condition below also
        // holds once these 6 seconds are over, so that isn't a failure; the limit of 7 has to stay
        // above it.
        var end = Player.Stage.Clock.RealTime + 6;
        Player.Until(() => Player.Shown("AdCardPanel") is not null || UIMgr.S.FindOpenPanelInstance<ResultPanel>() is not null
            || UIMgr.S.FindPanel<GamePanel>() is { gameState: GameState.Gaming } || Player.Stage.Clock.RealTime > end, 7);
        if (Player.Shown("AdCardPanel") is not null) Watch(AdCardPanel.Length);
    }

    /// <summary>Game time stands still meanwhile.</summary>
    void Watch(double seconds)
    {
        Player.Until("AdCardPanel", 8);
        // Counted in frames, 60 to a second, as game time wouldn't move on. For 5 seconds that is
        // 310, the last 10 being a margin before the tap on the close button.
        Player.Frames((int)(seconds * 60) + 10);
        Player.Tap("AdCardPanel/+Card/+Close");
        Player.Until(() => UIMgr.S.FindPanel<AdCardPanel>() is null, 1);
        Player.Frames(5);
    }

    void Set(string name, int number)
    {
        Player.Until(() => Player.Shown("GamePanel") is not null || Player.Shown("HomePanel") is not null, 10);
        // GameData comes first, so it gets the number when both have a field of that name.
        foreach (var data in (ReadOnlySpan<BaseMMKVData>)[GameData.S, AnalyseData.S])
        {
            // Finds public fields only, and the name must match in upper and lower case.
            if (data.GetType().GetField(name) is not { } field) continue;
            // SetValue wouldn't take an int for every type of field, a bool for example; the
            // conversion makes 1 into true there.
            var value = Convert.ChangeType(number, field.FieldType, CultureInfo.InvariantCulture);
            field.SetValue(data, value);
            // Written to the saves as well as to the living object, so that the running game and
            // one started after a kill see the same number.
            data.SaveFieldToMMKV(name, value);
            return;
        }
        throw new FormatException("the saves have no such number");
    }

    static void Show(string name)
    {
        // "show Combo" would look for a public method TestCombo. It is invoked without arguments,
        // so it must take none.
        if (typeof(GamePanel).GetMethod("Test" + name) is not { } show) throw new FormatException("no such show");
        show.Invoke(UIMgr.S.FindPanel<GamePanel>(), null);
    }

    void Pairs(int count)
    {
        // Waits once for the level to begin; TapPair itself doesn't wait, and would find no tile
        // while the board isn't ready.
        Level.WaitForPlay();
        for (; count > 0; count--)
            if (!Level.TapPair()) throw new CheckFailed("no pair is free");
    }

    void Levels(int count)
    {
        for (; count > 0; count--)
        {
            Level.Win();
            // Returns only when the next level can be played, also after the last round, so the
            // command leaves the script in a fresh level.
            Level.GoOn();
        }
    }

    void Place(string path, Vector2 expected)
    {
        var node = Player.Shown(path) ?? throw new CheckFailed("it can't be seen");
        var place = node.ToWorld(node.Rect.Center);
        // Up to one unit of distance is allowed: off by 0.6 both ways is about 0.85 and passes,
        // off by 1 both ways is about 1.41 and fails.
        if (Vector2.Distance(place, expected) > 1) throw new CheckFailed($"it is at {place.X},{place.Y}");
    }

    void Kill()
    {
        // Must come before the kill, while the board still exists. Without an open level the
        // description is an empty string.
        _board = LevelPlayer.Describe();
        Player.Kill();
    }

    void Kept()
    {
        // The board can only be compared once the level is in play again. Tiles on the board are
        // described in sorted order, so their order in the list doesn't matter, while that in the
        // tray does.
        Level.WaitForPlay();
        if (LevelPlayer.Describe() != _board) throw new CheckFailed($"the board was\n{_board}\nand is\n{LevelPlayer.Describe()}");
    }

    void Loud(double least, double most)
    {
        if (_ears is null) throw new FormatException("nobody listens");
        // The peak is told in decibels below full scale: 0.5 gives about -6.0, and 1 gives 0.
        var told = $"{_ears.Loudness:0.0} LUFS, the peak at {20 * Math.Log10(_ears.Peak):0.0} dB";
        Console.WriteLine(told);
        // Written as "not inside the limits" so that a loudness that is no number fails too.
        // Silence is negative infinity and fails against any finite least value.
        if (_ears.Peak > 1 || !(_ears.Loudness >= least && _ears.Loudness <= most)) throw new CheckFailed(told);
    }

    static void Owns(string booster, int expected)
    {
        var count = booster switch
        {
            "Shuffle" => UserMgr.S.Shuffle,
            "Hint" => UserMgr.S.Hint,
            "Undo" => UserMgr.S.Undo,
            _ => throw new FormatException($"no booster is called '{booster}'"),
        };
        if (count != expected) throw new CheckFailed($"there are {count}");
    }

    /// <summary>Names of nodes may hold spaces.</summary>
    static string Join(string[] words) => string.Join(' ', words);

    /// <summary>
    /// Reads "0.5" alike whatever the language of the machine, which matters as scripts are shared
    /// text.
    /// </summary>
    static double Number(string text) => double.Parse(text, CultureInfo.InvariantCulture);

    /// <summary>
    /// Null unless there are exactly two numbers around one comma. The cases in Do and Edit use
    /// that as their guard, so a wrong point leads on to the next pattern instead of throwing.
    /// </summary>
    static Vector2? Point(string text) =>
        text.Split(',') is [var x, var y]
        && float.TryParse(x, CultureInfo.InvariantCulture, out var a) && float.TryParse(y, CultureInfo.InvariantCulture, out var b)
            ? new(a, b) : null;

    /// <summary>
    /// Hands out each line as it is read, so commands typed into the input run at once and not only
    /// when it ends.
    /// </summary>
    static IEnumerable<string> Lines(TextReader reader)
    {
        while (reader.ReadLine() is { } line) yield return line;
    }
}
