using WrynFramework;

namespace MainGame;

/// <summary>A phrase with figures of the level greets a new attempt, for the groups that get it.</summary>
public sealed partial class GamePanel
{
    /// <summary>This group reads the phrase before the tiles come; all others as they begin to play.</summary>
    const int GroupBeforeDeal = 5;

    /// <summary>So the tiles come while the phrase can still be read.</summary>
    const float DealAhead = -0.5f;

    public GamePanel_OpenGameEncourage EncourageComponent = null!;

    EncouragePhraseType _pendingPhraseType;

    /// <summary>After what a phrase is due: another level, or the first failure in this one.</summary>
    public enum EncouragePhraseType { None, TypeA, TypeB }

    void OnPlayNext_Encourage() => _pendingPhraseType = EncouragePhraseType.TypeA;

    void OnGameFailed_Encourage()
    {
        if (LevelMgr.S.LevelCache.restart == 0) _pendingPhraseType = EncouragePhraseType.TypeB;
    }

    void OnGameStateChanged_Encourage()
    {
        var group = GameVersionMgr.S.GetOpenGameEncourageGroup();
        if (group != GroupBeforeDeal && TakePhrase(group) is { Length: > 0 } text) EncourageComponent.ShowPhrase(text, null, 0);
    }

    /// <summary>Deals the board, after a phrase where one comes first.</summary>
    void DealAfterPhrase(Action dealAction)
    {
        // An earlier deal may still wait for its phrase.
        EncourageComponent.CleanAll();
        if (!TryShowEncourageBeforeDeal(dealAction)) dealAction();
    }

    /// <summary>False when nothing is to be read: then the caller deals at once.</summary>
    public bool TryShowEncourageBeforeDeal(Action dealAction)
    {
        if (GameVersionMgr.S.GetOpenGameEncourageGroup() != GroupBeforeDeal || TakePhrase(GroupBeforeDeal) is not { Length: > 0 } text) return false;
        EncourageComponent.ShowPhrase(text, dealAction, DealAhead);
        return true;
    }

    /// <summary>The phrase that is due; it is due only once.</summary>
    string TakePhrase(int group)
    {
        var type = _pendingPhraseType;
        _pendingPhraseType = EncouragePhraseType.None;
        return IsEncourageLevelEligible(group, LevelMgr.S.Level) ? BuildEncourageText(group, type) : "";
    }

    public static bool IsEncourageLevelEligible(int group, int level) => group switch
    {
        1 or 2 or GroupBeforeDeal => level > 1,
        3 => level >= 10,
        4 => level % 5 == 0,
        _ => false,
    };

    static string BuildEncourageText(int group, EncouragePhraseType type)
    {
        if (SelectEncouragePhraseKey(group, type) is not { } key) return "";
        var data = TableMgr.S.tableCfg.GetDataConfig<OpenGameEncourageConfig>().GetEncourageData(LevelMgr.S.LevelInfo?.levelFile, LevelMgr.S.GetCurrentLevelDiff());
        return FormatEncouragePhrase(key, data);
    }

    static string? SelectEncouragePhraseKey(int group, EncouragePhraseType type) => type switch
    {
        EncouragePhraseType.TypeA => $"open_game_encourage_A{(group == 2 ? RandomHelper.Range(1, 3) : 1)}",
        EncouragePhraseType.TypeB => $"open_game_encourage_B{(group == 2 ? RandomHelper.Range(1, 4) : 1)}",
        _ => null,
    };

    static string FormatEncouragePhrase(string key, OpenGameEncourageConfig.EncourageData data) => key switch
    {
        "open_game_encourage_A1" => I18NMgr.GetCurStr(key, data.X ?? ""),
        "open_game_encourage_A2" => I18NMgr.GetCurStr(key, data.Y ?? "", data.A ?? ""),
        _ => I18NMgr.GetCurStr(key, data.Z ?? ""),
    };
}
