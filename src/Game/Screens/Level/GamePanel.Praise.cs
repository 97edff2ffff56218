using System.Numerics;
using Anvil;
using WrynFramework;

namespace MainGame;

/// <summary>Praise for the groups that get it: at every fifth combo, out of a tight spot, for an emptied tray, and for a won level.</summary>
public sealed partial class GamePanel
{
    const int PassWordEmojiCount = 4, NoCombo = -1;
    const float PassWordShowDuration = 2.5f, ClearSweepStep = 0.1f, ClearWordDelay = 0.2f;

    /// <summary>Closer to the screen's sides a word would be cut.</summary>
    const float EarlyWordMargin = 340;

    /// <summary>The templates of the words.</summary>
    public TurnaroundWordAnim turnaroundWordAnim = null!;
    public EncourageWordAnim encourageWordAnim = null!;

    readonly List<Node> _holderClearEffects = [];
    CancellationTokenSource? _holderClearCts;
    TurnaroundWordAnim? _turnaroundWordAnim;
    EncourageWordAnim? _encourageWordAnim;

    /// <summary>The combo whose word came before its merge, where the player tapped.</summary>
    int _encourageWordEarlyCombo = NoCombo;

    public bool ShouldShowPassWordEncouragement => GameVersionMgr.S.GetPassWordTestGroup() is 1 or 3;
    public bool ShouldShowLastPairAnim => GameVersionMgr.S.GetPassWordTestGroup() is 2 or 3 or 4;
    public bool IsLastPairDownAnim => GameVersionMgr.S.GetPassWordTestGroup() == 4;

    /// <summary>The tray glows while one slot is left.</summary>
    public void OnCriticalMomentEnter() => Holder.ShowBreathingLight();
    public void OnCriticalMomentExit() => Holder.HideBreathingLight();

    /// <summary>A pair merged with one slot left. The word takes the place of the combo: more would cover the tiles.</summary>
    public void PlayTurnaroundEncouragement()
    {
        CleanComboAnim();
        CleanTurnaroundWordAnim();
        _turnaroundWordAnim = turnaroundWordAnim.Node.Clone(Combo).Get<TurnaroundWordAnim>()!;
        _turnaroundWordAnim.Show();
    }

    /// <param name="predictedCombo">The combo that the merge of the tapped tile will reach.</param>
    public void ShowEncourageWordAtPosition(int predictedCombo, Vector3 worldPos)
    {
        if (GameVersionMgr.S.GetEncourageWordGroup() <= 0 || predictedCombo % MilestoneStep != 0) return;
        var reach = Stage.Size.X / 2 - EarlyWordMargin;
        ShowEncourageWord(predictedCombo, worldPos with { X = Math.Clamp(worldPos.X, -reach, reach) });
        _encourageWordEarlyCombo = predictedCombo;
    }

    public void OnTrayCleared() => PlayHolderClearEffect();

    /// <summary>Sparkles run along the tray's slots, and a word follows. It takes the place of one that still runs.</summary>
    public void PlayHolderClearEffect()
    {
        StopHolderClearEffect();
        _holderClearCts = GetCancellationTokenSource();
        SweepHolder(_holderClearCts.Token).Forget();
    }

    public void StopHolderClearEffect()
    {
        if (_holderClearCts is null) return;
        CancelAwaitKit(_holderClearCts);
        _holderClearCts = null;
        foreach (var effect in _holderClearEffects) EffectMgr.S.RecycleEffect(effect);
        _holderClearEffects.Clear();
    }

    async Task SweepHolder(CancellationToken token)
    {
        AudioHelper.S.PlaySoundShoot("sound_clearall");
        var slots = Holder.GetHolder();
        Vector3[] places = [.. Enumerable.Range(0, slots.MaxSize).Select(slot => new Vector3(slots.Node.ToWorld(new(slots.GetTileLocalPos(slot).X, 0)), 0))];
        foreach (var place in places)
        {
            Show("eff_Clear_4", place, 2);
            await Wait.Seconds(ClearSweepStep, token);
        }
        await Wait.Seconds(ClearWordDelay - ClearSweepStep, token);
        Show("eff_AllClear_text", (places[0] + places[^1]) / 2, 3)?.Get<ClearText>()?.SetText(I18NMgr.S.language);

        Node? Show(string name, Vector3 place, float lifeTime)
        {
            var effect = EffectMgr.S.ShowUIEffectInPanel(name, place, lifeTime, effectRoot, FlySortOrder);
            if (effect is not null) _holderClearEffects.Add(effect);
            return effect;
        }
    }

    /// <summary>A glad face and two lines.</summary>
    public async Task ShowPassWordEncouragement(CancellationToken token)
    {
        var data = GameData.S;
        data.SetLastPassWordEmojiIndex(PickNextEmojiIndex(data));
        if (PickNextPhrase(data) is not { } phrase) return;
        EventHelper.LogEvent(FirebaseEvent.PassWord_Show);
        UIMgr.S.OpenPanel<GuideSucceedPanelB>(data.lastPassWordEmojiIndex, Text(phrase.phrase1), Text(phrase.phrase2));
        try
        {
            await Wait.Seconds(PassWordShowDuration, token);
        }
        finally
        {
            UIMgr.S.ClosePanel<GuideSucceedPanelB>();
        }

        static string Text(string? key) => I18NMgr.GetCurStr(key ?? "");
    }

    /// <summary>The word that goes with the combo's banner, unless it came early.</summary>
    void PlayEncourageWord(int combo)
    {
        var isSaid = !m_IsUsingProp && GameVersionMgr.S.IsNewEncouragingLocation() && (_encourageWordEarlyCombo == combo || _encourageWordAnim is not null);
        if (isSaid || m_IsUsingProp) _encourageWordEarlyCombo = NoCombo;
        if (!isSaid) ShowEncourageWord(combo);
    }

    void ShowEncourageWord(int combo, Vector3? place = null)
    {
        CleanEncourageWordAnim();
        var word = _encourageWordAnim = encourageWordAnim.Node.Clone(Combo).Get<EncourageWordAnim>()!;
        BindEncourageWordAutoClean(word);
        if (place is { } worldPos) word.SetBoneworkWorldPosition(worldPos);
        word.ShowEncourageWord(combo);
    }

    /// <summary>A word that ends by itself is forgotten.</summary>
    void BindEncourageWordAutoClean(EncourageWordAnim anim) => anim.onAutoDestroy = () =>
    {
        if (_encourageWordAnim == anim) CleanEncourageWordAnim();
    };

    void CleanTurnaroundWordAnim()
    {
        _turnaroundWordAnim?.Node.Destroy();
        _turnaroundWordAnim = null;
    }

    void CleanEncourageWordAnim()
    {
        _encourageWordAnim?.Node.Destroy();
        (_encourageWordAnim, _encourageWordEarlyCombo) = (null, NoCombo);
    }

    static int PickNextEmojiIndex(GameData data) => ListHelper.RandomExclude([.. Enumerable.Range(0, PassWordEmojiCount)], data.lastPassWordEmojiIndex);

    static PassPhraseConfigClass? PickNextPhrase(GameData data)
    {
        var phrases = TableMgr.S.tableCfg.GetDataConfig<PassPhraseConfig>().data;
        if (phrases.Count == 0) return null;
        var history = data.GetPassWordPhraseHistory();
        var next = Phrases.Next([.. phrases.Keys], history);
        data.SetPassWordPhraseHistory(history);
        return phrases[next];
    }
}
