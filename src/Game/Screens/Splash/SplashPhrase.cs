using WrynFramework;

namespace MainGame;

/// <summary>What the splash says, where the player's group has it say anything: a phrase of its own at the day's first start, then all others in turn.</summary>
public static class SplashPhrase
{
    const string TAG = "LogoPanel";
    const int InTurn = 0, FirstOfDay = 1;

    /// <summary>The keys of the phrase and of who says it.</summary>
    public static (string? Phrase, string? Signature) Resolve(int group)
    {
        SplashPhraseConfig? table = group switch
        {
            1 => TableMgr.S.tableCfg.GetDataConfig<SplashPhraseConfig_A>(),
            2 or 3 => TableMgr.S.tableCfg.GetDataConfig<SplashPhraseConfig_B>(),
            _ => null,
        };
        if (table is not { data.Count: > 0 }) return default;
        var row = IsFirstStartOfDay() ? First([.. table.data.Values]) : Next([.. table.data.Values]);
        return (row?.phrase, row?.signature);
    }

    /// <summary>Judged by what the start before left: this one isn't counted yet.</summary>
    static bool IsFirstStartOfDay() =>
        !GameUtility.IsToday(GameData.S.lastOpenTime) || GameUtility.IsToday(GameData.S.installTime) && GameData.S.dailySession == 1;

    static SplashPhraseConfigClass? First(List<SplashPhraseConfigClass> rows)
    {
        var row = rows.Find(row => row.type == FirstOfDay);
        Log.i(TAG, $"first session, phraseKey={row?.phrase}, signatureKey={row?.signature}");
        return row;
    }

    static SplashPhraseConfigClass? Next(List<SplashPhraseConfigClass> rows)
    {
        var pool = rows.FindAll(row => row.type == InTurn);
        if (pool.Count == 0) return null;
        var history = GameData.S.GetSplashPhraseHistory();
        var id = Phrases.Next(pool.ConvertAll(row => row.id), history);
        GameData.S.SetSplashPhraseHistory(history);
        Log.i(TAG, $"SplashPhrase picked id={id}, history=[{string.Join(',', history)}]");
        return pool.Find(row => row.id == id);
    }
}
