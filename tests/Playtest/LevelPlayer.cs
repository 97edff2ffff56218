using GameScripts.Core.Enums;
using MainGame;
using MainGame.Manager;
using Tilewren.Rules;
using Tilewren.Testing;
using WrynFramework;

namespace Tilewren.Playtest;

/// <summary>Plays levels by looking at the board, with taps on the screen as a player makes them.</summary>
public sealed class LevelPlayer(Player player)
{
    /// <summary>Face-down tiles that were turned over, with the faces that they had.</summary>
    readonly HashSet<(Tile, int)> _remembered = [];

    /// <summary>Seconds that a player looks for the next tile.</summary>
    public double Pace { get; init; }

    static GamePanel Panel => UIMgr.S.FindPanel<GamePanel>() ?? throw new CheckFailed("no level is open");
    static GameBoard Board => Panel.GameBoard;

    /// <summary>Comes to a level, as if all before it were won.</summary>
    public void GoTo(int level, int guide = 0)
    {
        player.Until("GamePanel", 10);
        (SaveData.GameLevel, SaveData.GuideLevel, SaveData.GuideFull) = (level, guide, true);
        LevelMgr.S.CleanLevelCache();
        LevelMgr.S.Init();
        EnumEventSystem.S.Send(GameEvent.DebugChangeLevel);
        player.Wait(1);
        WaitForPlay();
    }

    public void WaitForPlay() => player.Until(() => Panel.gameState == GameState.Gaming, 8, () => "the level doesn't begin");

    /// <summary>
    /// Taps a tile that makes a pair, with one in the tray or with a second free one; else turns over a face-down tile that it
    /// hasn't seen yet. Answers whether there was any.
    /// </summary>
    public bool TapPair()
    {
        var free = Free().ToList();
        var seen = free.FindAll(item => !item.IsBack || _remembered.Contains((item.Tile, item.IconId)));
        var icons = Tray();
        var next = seen.Find(item => icons.Contains(item.IconId))
            ?? seen.Find(item => seen.Count(other => other.IconId == item.IconId) > 1)
            ?? free.Except(seen).FirstOrDefault();
        if (next is null) return false;
        if (next.IsBack) _remembered.Add((next.Tile, next.IconId));
        Tap(next);
        return true;
    }

    /// <summary>Plays to the end. Where no pair is free it takes a lone tile, and with two of those in the tray it shuffles.</summary>
    public void Win()
    {
        WaitForPlay();
        for (var taps = 0; Panel.gameState == GameState.Gaming; taps++)
        {
            if (taps > 1000) throw new CheckFailed($"the level doesn't end: {Describe()}");
            if (!Board.ShuffleSearching.IsCompleted) FinishShuffle();
            if (TapPair())
            {
                Pause(Pace);
                continue;
            }
            Pause(1);
            if (Panel.gameState != GameState.Gaming || Board.Board.MergeCount > 0 || TapPair()) continue;
            if (Tray().Count < 2 && Free().FirstOrDefault() is { } lone)
            {
                Tap(lone);
                Pause(1);
                // The first tap on a face-down tile only turns it over.
                if (!lone.IsInactiveOnBoard()) Tap(lone);
                continue;
            }
            Board.Shuffle();
            FinishShuffle();
        }
    }

    /// <summary>After a win: collects, answers and continues until the next level can be played.</summary>
    public void GoOn()
    {
        string[] waysOn = ["RateUsPanel/Content/+Close", "DailySignPanel/GameArea/+btn", "buttons/collect", "ScenePanel/Content/+Continue", "Content/+Next"];
        for (var end = player.Stage.Clock.RealTime + 60; Panel.gameState != GameState.Gaming; player.Wait(0.5))
        {
            if (player.Stage.Clock.RealTime > end) throw new CheckFailed("nothing leads on to the next level");
            if (Array.Find(waysOn, way => player.Shown(way) is not null) is { } way) player.Tap(way);
        }
    }

    /// <summary>Waits so many seconds, or less where the level ends: an advertisement may stop the time then.</summary>
    void Pause(double seconds)
    {
        var end = player.Stage.Clock.Time + seconds;
        player.Until(() => Panel.gameState == GameState.Finished || player.Stage.Clock.Time >= end, 5);
    }

    /// <summary>Fills the tray with tiles that don't match.</summary>
    public void Lose()
    {
        for (var i = 0; i < 60 && Panel.gameState != GameState.Finished; i++)
        {
            var icons = Tray();
            if (Panel.gameState == GameState.Gaming && Free().FirstOrDefault(item => !icons.Contains(item.IconId)) is { } next) Tap(next);
            player.Wait(0.5);
        }
        player.Until("GameFailedPanel", 3);
        player.Wait(0.5);
    }

    /// <summary>The tiles that lie on the board and in the tray, for comparing.</summary>
    public static string Describe()
    {
        if (UIMgr.S.FindPanel<GamePanel>() is null) return "";
        var board = Board.Board;
        var tiles = board.TilesOnBoard.Select(tile => tile.ToString()).Order();
        return $"{string.Join('\n', tiles)}\ntray: {string.Join(", ", board.Holder.Items.Select(tile => tile.IconId))}";
    }

    /// <summary>The search runs on other threads, which don't heed the test's clock.</summary>
    public void FinishShuffle()
    {
        Board.ShuffleSearching.Wait();
        player.Until(() => Board.IsCanShuffle(), 5);
    }

    /// <summary>Lets time go by in which shuffles may begin and end.</summary>
    public void Wait(double seconds)
    {
        for (var frames = seconds * 60; frames > 0; frames--)
        {
            Board.ShuffleSearching.Wait();
            player.Frames(1);
        }
    }

    public void Tap(MahjongItem item) => player.Tap(item.Node.ToWorld(item.Node.Rect.Center));

    static IEnumerable<MahjongItem> Free() => Board.Items.Where(item => item.Touchable && !item.IsInactiveOnBoard());

    static HashSet<int> Tray() => Board.Board.Holder.Items.Select(tile => tile.IconId).ToHashSet();
}
