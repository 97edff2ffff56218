/*
 * Sends analytics events to Firebase through one shared helper: a throttled one for accepted
 * touches, triggered by OnTouchMahjongStart, and one for a level start, triggered by CreateGame.
 */
namespace MainGame;

/// <summary>What the board reports: each fresh deal, and now and then a touch.</summary>
public sealed partial class GameBoard
{
    const float ClickInterval = 60;

    // None in the first half minute of the game.
    float _lastTileClickReportTime = -30;

    /// <summary>A touch was accepted.</summary>
    public void ReportTileClick()
    {
        // Touches inside the interval are dropped, not added up: after a report at 100, the next
        // goes out with the first touch at 160 or later.
        if (Now - _lastTileClickReportTime < ClickInterval) return;
        _lastTileClickReportTime = Now;
        Report(GameReportEvents.tile_click, new() { ["Level"] = LevelMgr.S.Level, ["Level_File"] = GameReportHelper.S.GetReportLevelFile() });
    }

    /// <summary>
    /// CreateGame calls this only when no saved board is resumed, and after LevelMgr has begun the
    /// level, since the values are read from there.
    /// </summary>
    void ReportGameStart()
    {
        var dealt = new LevelResultSnapshot(LevelMgr.S.Level, LevelMgr.S.LevelInfo, LevelMgr.S.GetLevelSeed(), LevelMgr.S.LevelCache);
        Report(GameReportEvents.Game_Start, new()
        {
            ["Level"] = dealt.level,
            ["First_Time"] = LevelMgr.S.LevelCache.seed > 0 ? 1 : 0,
            ["Level_File"] = dealt.levelFile,
            ["Tile_Amount"] = dealt.tileAmount,
            ["Tile_Start"] = dealt.tileStart,
            ["Tile_Counts"] = dealt.tileCounts,
            ["Danger"] = dealt.danger,
            ["Undo_Has"] = UserMgr.S.Undo,
            ["Hint_Has"] = UserMgr.S.Hint,
            ["Shuffle_Has"] = UserMgr.S.Shuffle,
        });
    }

    static void Report(string name, Dictionary<string, object?> arguments) =>
        EventReportMgr.S.ReportEvent(name, arguments, EventPlatform.Firebase);
}
