using System.Numerics;
using Anvil;
using Tilewren.Rules;
using WrynFramework;

namespace MainGame;

/// <summary>The hint lights up two tiles that can be paired, until they are.</summary>
public sealed partial class GameBoard
{
    const float FlownPause = 0.2f;
    const int FirstLevelWithDialog = 6;

    Hint? _hint;

    /// <summary>Says below the board why nothing happens.</summary>
    public void ShowToast(string key) => PanelHelper.ShowMessage(I18NMgr.GetCurStr(key), position: toast.Position);

    public bool IsHinting() => _hint is not null;

    /// <summary>Shows a hint. Answers whether there was one; while one shows there is no other.</summary>
    /// <param name="recordUsage">The player has asked for it.</param>
    public bool Hint(bool recordUsage)
    {
        if (!DoHint()) return false;
        if (recordUsage) LevelMgr.S.UseHint();
        return true;
    }

    bool DoHint()
    {
        if (FindHintTargets() is not { } hint) return false;
        ApplyHintHighlight(hint).Forget();
        return true;
    }

    /// <summary>The same, after a spark has flown to each of the tiles.</summary>
    public async Task<bool> HintWithFlyEffect(
        Vector3 startPos, Node effectParent, Action? onFlyStart = null, Action? onFlyEnd = null, float flyDuration = 0.3f, int sortOrder = 1050)
    {
        if (FindHintTargets() is not { } hint) return false;
        var board = Board;
        onFlyStart?.Invoke();
        MahjongItem[] targets = [_items[hint.First], _items[hint.Second]];
        await Task.WhenAll(Array.ConvertAll(targets, item => PlayHintFlyEffect(startPos, item.Node.Position, effectParent, flyDuration, sortOrder)));
        foreach (var item in targets) EffectMgr.S.ShowUIEffectInPanel("eff_hintOn", item.Node.Position, 1, effectParent, sortOrder);
        await Wait.Seconds(FlownPause);
        if (board == Board) ApplyHintHighlight(hint).Forget();
        onFlyEnd?.Invoke();
        return true;
    }

    /// <summary>The tile that a tutorial should point at because it stands in the hint's way, and how it does.</summary>
    public (MahjongItem Item, HintGuideType Type)? TryGetHintGuideTarget() =>
        _hint is not null && HintSearch.TryGetHintGuideTarget(_hint) is var (tile, type) ? (_items[tile], type) : null;

    Hint? FindHintTargets()
    {
        if (IsHinting()) return null;
        var hint = HintSearch.FindHintTargets(Board, _random);
        if (hint is null) OnNoHintFind();
        return hint;
    }

    async Task ApplyHintHighlight(Hint hint)
    {
        // The pair may have merged while the sparks flew.
        if (hint.First.Merged || hint.Second.Merged) return;
        _hint = hint;
        MahjongItem[] items = [_items[hint.First], _items[hint.Second]];
        await Task.WhenAll(Array.ConvertAll(items, item => item.RevealUnknownCard()));
        if (_hint != hint) return;
        foreach (var item in items) item.ShowHintState();
        AudioHelper.S.PlaySoundShoot("hint");
    }

    /// <summary>A pair has merged: a hint at one of its tiles is over.</summary>
    void HandlerHintState(Tile first, Tile second)
    {
        if (_hint?.Contains(first) == true || _hint?.Contains(second) == true) ClearHintStates();
    }

    void ClearHintStates()
    {
        if (_hint is null) return;
        foreach (var tile in new[] { _hint.First, _hint.Second })
            if (_items.TryGetValue(tile, out var item)) item.RemoveHintState();
        _hint = null;
    }

    void OnNoHintFind()
    {
        var offersHelp = GameVersionMgr.S.IsNewNoMatchPopPanel1() && LevelMgr.S.Level >= FirstLevelWithDialog || GameVersionMgr.S.IsNewNoMatchPopPanel2();
        // The last pair may be on its way.
        if (offersHelp && !HasFlyingCards && !Board.IsFinished)
        {
            _screen.OfferHelp();
            return;
        }
        ShowToast("No_matchable_tiles");
        if (UserMgr.S.Hint > 0) EventReportMgr.S.ReportEventByConfig(GameReportEvents.hint_no_find, "type", 0, isLog: true);
    }

    static async Task PlayHintFlyEffect(Vector3 startPos, Vector3 endPos, Node effectParent, float duration, int sortOrder)
    {
        if (EffectMgr.S.ShowUIEffectInPanel("eff_Fly_P2", startPos, duration + 1.4f, effectParent, sortOrder) is not { } spark)
        {
            await Wait.Seconds(duration);
            return;
        }
        await spark.MoveTo(endPos, duration).Ease(Ease.InQuad);
        AudioHelper.S.PlaySoundShoot("sound_flydone");
    }
}
