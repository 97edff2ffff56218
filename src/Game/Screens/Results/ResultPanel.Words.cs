using WrynFramework;

namespace MainGame;

// What the screen says: a word of praise, and a phrase about how the level was played.
public partial class ResultPanel
{
    const int RememberedWords = 3;

    /// <summary>The key of the word of praise, for the reports.</summary>
    string _evaluate = "";

    /// <summary>Never one of the last three words.</summary>
    string GetEncourage()
    {
        var history = GameData.S.GetEndingEncourageHistory();
        var word = Phrases.Next([.. Enumerable.Range(1, GameVersionMgr.S.GetEncourageWordGroup() > 0 ? 5 : 6)], history);
        GameData.S.SetEndingEncourageHistory(history.TakeLast(RememberedWords).ToList());
        _evaluate = $"ending_word{word}";
        return I18NMgr.GetCurStr(_evaluate);
    }

    string GetEndingPhrase()
    {
        var played = LevelMgr.S.LevelCache;
        if (played.revive > 0 || played.restart > 0) return GetRandomPhrase("E", 4);
        // How many tiles lay in the tray at a tap, on average; and three seconds for a pair are a good pace.
        var load = played.clickOperationCount > 0 ? (float)played.holderAccumulatedCount / played.clickOperationCount : 0;
        var goodTime = (LevelMgr.S.LevelInfo?.count ?? 0) / 2 * 3;
        var fast = played.time > 0 && goodTime > played.time;
        return (fast, tidy: load < 2) switch
        {
            (true, true) => GetRandomPhraseWithPercent("A", 3),
            (true, false) => GetRandomPhrase("C", 3),
            (false, true) => GetRandomPhrase("B", 3),
            (false, false) => GetRandomPhrase("D", 4),
        };
    }

    /// <summary>The same with a share of players left behind.</summary>
    static string GetRandomPhraseWithPercent(string group, int count) =>
        GetRandomPhrase(group, count, RandomHelper.Range(88f, 96.01f).ToString("F2", I18NMgr.S.culture));

    /// <summary>One of a group's phrases, but not the one before.</summary>
    static string GetRandomPhrase(string group, int count, params object[] args)
    {
        var last = GameData.S.GetLastEndingPhrase(group);
        int index;
        do index = RandomHelper.Range(1, count + 1);
        while (count > 1 && index == last);
        GameData.S.SetLastEndingPhrase(group, index);
        return I18NMgr.GetCurStr($"ending_{group}{index}", args);
    }
}
