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
        if (Now - _lastTileClickReportTime < ClickInterval) return;
        _lastTileClickReportTime = Now;
        Report("tile_click", new() { ["Level"] = LevelMgr.S.Level, ["Level_File"] = LevelMgr.GetLevelFileName(LevelMgr.S.LevelInfo) });
    }

    void ReportGameStart()
    {
        var seed = LevelMgr.S.GetLevelSeed();
        Report("Game_Start", new()
        {
            ["Level"] = LevelMgr.S.Level,
            ["First_Time"] = LevelMgr.S.LevelCache.seed > 0 ? 1 : 0,
            ["Level_File"] = LevelMgr.GetLevelFileName(LevelMgr.S.LevelInfo),
            ["Tile_Amount"] = LevelMgr.S.LevelInfo?.count ?? 0,
            ["Tile_Start"] = 2 * (seed?.initialRemovablePairs ?? 0),
            ["Tile_Counts"] = seed?.groups?.Count ?? 0,
            ["Danger"] = (int)MathF.Round((seed?.dangerFactor ?? 0) * 100),
            ["Undo_Has"] = UserMgr.S.Undo,
            ["Hint_Has"] = UserMgr.S.Hint,
            ["Shuffle_Has"] = UserMgr.S.Shuffle,
        });
    }

    static void Report(string name, Dictionary<string, object> arguments) =>
        EventReportMgr.S.ReportEvent(name, arguments, EventPlatform.Firebase);
}
