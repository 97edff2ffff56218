using WrynFramework;

namespace GameScripts.Manager;

/// <summary>The player's boosters. Every change is kept at once.</summary>
public sealed class UserMgr : TSingleton<UserMgr>
{
    const string Key = "user_info";
    const int MaxReviveCount = 5;

    UserInfo _info = new();

    public int Shuffle => _info.shuffle;
    public int Hint => _info.hint;
    public int Undo => _info.undo;
    public int Revive => _info.revive;
    public int Extra => _info.extra;
    public bool ExtraEverUsed => _info.extraEverUsed;
    public bool HasUsedHintProp => _info.hintPropUsed;

    public override void OnSingletonInit()
    {
        var text = CPlayerPrefs.GetString(Key, "")!;
        if (text.Length > 0 && JsonHelper.ToObject<UserInfo>(text) is { } stored)
        {
            _info = stored;
            return;
        }
        if (text.Length > 0)
        {
            Log.e($"'{Key}' is damaged and starts afresh; the old text is kept as '{Key}_damaged'");
            CPlayerPrefs.SetString($"{Key}_damaged", text);
        }
        UpdateUserInfo();
    }

    /// <summary>Gives boosters. Revives come with the first stock only.</summary>
    /// <param name="gainType">How they were gained, for the reports; 0 for gifts.</param>
    public void AddProp(RewardType type, int count, int gainType = 0, bool first = false)
    {
        if (gainType > 0 && !first) GameReportHelper.S.ReportPropGain(type, gainType);
        Change(type, count);
    }

    /// <summary>Takes one that the player has.</summary>
    public void UseProp(RewardType type)
    {
        GameReportHelper.S.ReportPropUse(type);
        Change(type, -1);
    }

    public void UseRevive()
    {
        if (_info.revive <= 0) return;
        _info.revive--;
        UpdateUserInfo();
    }

    public void MarkExtraEverUsed() => Mark(ref _info.extraEverUsed);
    public void MarkHintPropUsed() => Mark(ref _info.hintPropUsed);

    /// <summary>Leaves the player no boosters, for tests. Revives stay.</summary>
    public void ClearAllProps()
    {
        _info.hint = _info.undo = _info.shuffle = _info.extra = 0;
        NotifyProps();
    }

    /// <param name="source">Where they come from.</param>
    /// <param name="notify">Whether to tell the screens now.</param>
    public void AddCoins(int coins, string source, bool notify)
    {
        _info.coins += coins;
        UpdateUserInfo();
        if (notify) NotifyUpdateCoins();
    }

    /// <summary>Changes the balance by the amount as it stands: what is spent is negative.</summary>
    /// <param name="way">What for.</param>
    public void UseCoins(int coins, string way) => AddCoins(coins, way, notify: true);

    public void NotifyUpdateCoins() => EnumEventSystem.S.Send(GameEvent.CoinsUpdate);

    /// <summary>The level from which the player may use the booster.</summary>
    public static int GetUnlockLevel(RewardType type) => type switch
    {
        RewardType.Shuffle => GameVersionMgr.S.IsBoosterBubbleNew1() ? 4 : 6,
        RewardType.Extra => 10,
        _ => 0,
    };

    /// <summary>Hands out the first stock of each booster once its level is reached.</summary>
    public void EnsurePropUnlocks(int level)
    {
        if (level >= 2 && !_info.hintUndoInited)
        {
            _info.hintUndoInited = true;
            _info.hint = Math.Max(_info.hint, 3);
            if (_info.undo < 10) _info.undo = GameVersionMgr.S.IsBoosterChange() ? 8 : 10;
            NotifyProps();
        }
        if (level >= GetUnlockLevel(RewardType.Shuffle) && !_info.shuffleInited)
        {
            _info.shuffleInited = true;
            _info.shuffle = Math.Max(_info.shuffle, 3);
            NotifyProps();
        }
        if (level >= GetUnlockLevel(RewardType.Extra) && !_info.extraInited)
        {
            _info.extraInited = true;
            _info.extra = Math.Max(_info.extra, 2);
            NotifyProps();
        }
        if (level >= 2 && !_info.reviveInited)
        {
            _info.reviveInited = true;
            _info.revive = Math.Max(_info.revive, MaxReviveCount);
            UpdateUserInfo();
        }
    }

    void Change(RewardType type, int count)
    {
        switch (type)
        {
            case RewardType.Undo: _info.undo += count; break;
            case RewardType.Shuffle: _info.shuffle += count; break;
            case RewardType.Hint: _info.hint += count; break;
            case RewardType.Extra: _info.extra += count; break;
        }
        NotifyProps();
    }

    void Mark(ref bool flag)
    {
        if (flag) return;
        flag = true;
        UpdateUserInfo();
    }

    void NotifyProps()
    {
        UpdateUserInfo();
        EnumEventSystem.S.Send(GameEvent.UpdateProp);
    }

    public void UpdateUserInfo() => CPlayerPrefs.SetRecord(Key, _info);
}
