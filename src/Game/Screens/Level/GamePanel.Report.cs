namespace MainGame;

/// <summary>What is reported of a level, and how well it was won.</summary>
public sealed partial class GamePanel
{
    public void LogGameFailed() => ReportGameFail();
    public void LogGamePassedLevel() => ReportGameFinish();

    public static LevelSeed? GetReportSeed(LevelMgr levels) => levels.GetCurrentSeedForReport();

    static void LogShowPage() =>
        EventHelper.LogEvent(FirebaseEvent.Game_Page_Show, new() { ["seed"] = LevelMgr.S.GetSeedIndex(), ["retry"] = LevelMgr.S.LevelCache.seed });

    /// <summary>Reports a win after which the last game ended too early.</summary>
    public static void ReportOwedFinish()
    {
        if (LevelMgr.S.ConsumeLevelResultSnapshot() is { } won) ReportGameFinish(won);
    }

    /// <summary>Answers how many tiles the won level had: by now the next one is loaded.</summary>
    static int ReportGameFinish()
    {
        var levels = LevelMgr.S;
        var won = levels.ConsumeLevelResultSnapshot() ?? new(levels.Level, levels.LevelInfo, levels.GetCurrentSeedForReport(), levels.LevelCache);
        ReportGameFinish(won);
        return won.tileAmount;
    }

    static void ReportGameFinish(LevelResultSnapshot won)
    {
        var data = GameData.S;
        EventReportMgr.S.ReportEvent(GameReportEvents.Game_Finish, new()
        {
            ["Level"] = won.level,
            ["Level_File"] = won.levelFile,
            ["Tile_Amount"] = won.tileAmount,
            ["Tile_Start"] = won.tileStart,
            ["Tile_Counts"] = won.tileCounts,
            ["Danger"] = won.danger,
            ["PassTime"] = won.passTime,
            ["Ad_Times"] = won.adTimes,
            ["Revive"] = won.revive,
            ["Undo_Used"] = won.undo,
            ["Shuffle_Used"] = won.shuffle,
            ["Hint_Used"] = won.hint,
            ["fly_used"] = won.flyUsed,
            ["win_streak"] = data.winStreak32Progress,
            ["streak"] = data.streakStarCount,
        }, EventPlatform.Firebase);
        GameReportHelper.S.ReportGameFinish();
    }

    void ReportGameFail()
    {
        var tiles = LevelMgr.S.LevelInfo?.count ?? 0;
        EventReportMgr.S.ReportEvent(GameReportEvents.Game_Fail, new()
        {
            ["Level"] = LevelMgr.S.Level,
            ["Level_File"] = GameReportHelper.S.GetReportLevelFile(),
            ["Progress"] = tiles < 1 ? 0 : (double)(tiles - GameBoard.GetMahjongCount()) / tiles,
            ["PassTime"] = (int)MathF.Round(LevelMgr.S.LevelCache.time),
        }, EventPlatform.Firebase);
    }

    /// <summary>1 for the whole level in one combo, 2 for most of it, 3 for more than in the level before, else 0.</summary>
    public static int GetRating(int combo, int tiles)
    {
        var data = GameData.S;
        var (lastCombo, lastTiles) = (data.lastMaxCombo, data.lastTileCount);
        data.SetLastComboData(combo, tiles);
        if (combo >= tiles / 2) return 1;
        if (combo >= Math.Ceiling(tiles * 0.4m)) return 2;
        // Shares compared without dividing.
        return lastTiles > 0 && combo * lastTiles > lastCombo * tiles ? 3 : 0;
    }
}
