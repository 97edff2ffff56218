using System.Numerics;
using Anvil;
using WrynFramework;

namespace MainGame;

/// <summary>The lessons that come before level 1.</summary>
public sealed partial class GamePanel
{
    const float GuideEncouragementDuration = 2.5f;

    int _guideType;

    [Bind("+GameGuide")] public readonly GameGuide GameGuide_GameGuide = null!;

    /// <summary>The player is being shown that an undo is due: tiles don't answer.</summary>
    public bool ForceUndoGuideActive => GameBoard.Holds.Any(BoardWork.UndoLesson);

    public void UpdateGuide(int guideType)
    {
        if (guideType == _guideType) return;
        _guideType = guideType;
        GameGuide_GameGuide.ShowLevelGuide($"Newbie_Guidance_{guideType}");
    }

    public void UpdateGuideTouch(MahjongItem? item, bool force)
    {
        if (force || LevelMgr.S is { Level: 1, GuideLevel: 1 }) GameGuide_GameGuide.UpdateGuideTouch(item);
    }

    public void CleanGuide() => GameGuide_GameGuide.CleanGuide(LevelMgr.S.Level);

    /// <summary>Praise between the later lessons.</summary>
    public async Task ShowGuideEncouragement(CancellationToken token)
    {
        var first = LevelMgr.S.GuideLevel == 3;
        EventHelper.LogEvent(FirebaseEvent.Guide_Succeed_Encourage);
        UIMgr.S.OpenPanel<GuideSucceedPanel>(first ? 0 : 1,
            I18NMgr.GetCurStr(first ? "guide_encourage_word1" : "guide_encourage_word3"),
            I18NMgr.GetCurStr(first ? "guide_encourage_word2" : "guide_encourage_word4"));
        try
        {
            await Wait.Seconds(GuideEncouragementDuration, token);
        }
        finally
        {
            UIMgr.S.ClosePanel<GuideSucceedPanel>();
        }
    }

    public void StartForceUndoGuide()
    {
        if (ForceUndoGuideActive) return;
        var hold = GameBoard.Holds.Take(BoardWork.UndoLesson);
        EventHelper.LogEvent(FirebaseEvent.Guide_Force_Undo);
        UIMgr.S.OpenPanel<GuideToUseHintPanel>((Action)OnForceUndoGuideComplete, Undo_PropItem, Holder);

        void OnForceUndoGuideComplete()
        {
            hold.Dispose();
            // The button has done it, if it was what closed the guide.
            GameBoard.Undo();
        }
    }

    public Task ExplainTray() => GameGuide_GameGuide.ShowFull(Holder.Node);

    public Task ExplainStreakStars() => StreakStarPanel.ShowFirstUnlock();

    public Task ExplainUnknownCards()
    {
        var closed = new TaskCompletionSource();
        UIMgr.S.OpenPanel<GuideUnknownCardPanel>((Action)closed.SetResult);
        return closed.Task;
    }

    public void OfferHelp() => UIMgr.S.OpenDialogPanel<NoMatchPopPanel>();

    /// <summary>The button answers, and the first time words do.</summary>
    public void SuggestUndo()
    {
        Undo_PropItem.PlayShakeAnim();
        if (SaveData.UseUndoHint) return;
        SaveData.UseUndoHint = true;
        PanelHelper.ShowMessage(I18NMgr.GetCurStr("msg_use_undo_hint"), position: Holder.Node.Position + new Vector3(0, 200, 0));
    }

    public void ShowExtraGuide() => OpenDependPanel<GuidePanel_Extra>(1, null, Extra_PropItem.Node, Holder.Node);

    /// <summary>Lessons show nothing but the board, and later ones the boosters they are about.</summary>
    void InitGuideUI()
    {
        var guide = LevelMgr.S.IsGuideLevel();
        Back.Node.Active = Settings.Node.Active = Shuffle_PropItem.Node.Active = !guide;
        Hint_PropItem.Node.Active = Undo_PropItem.Node.Active = !guide || LevelMgr.S.IsExtendedGuideLevel();
        Extra_PropItem.Node.Active = !guide && GameVersionMgr.S.IsExtraProp();
        RebuildBottomBtnsLayout();
    }

    public void DisableBottomBtnsLayout() => RebuildBottomBtnsLayout();

    /// <summary>Sets the buttons in order once: one that hops isn't to be pulled back.</summary>
    void RebuildBottomBtnsLayout()
    {
        if (GameVersionMgr.S.IsBoosterChange()) (Undo_PropItem.Node.Index, Hint_PropItem.Node.Index) = (1, 2);
        BottomBtns.Layout();
    }

    /// <summary>The window may have another shape: the buttons stand elsewhere.</summary>
    void OnRearranged()
    {
        // The way back points to the side that it's on.
        _backIcon.Scale = new(Back.Node.Position.X < 0 ? 1 : -1, 1, 1);
        foreach (var button in (ReadOnlySpan<PropItem>)[Undo_PropItem, Hint_PropItem, Shuffle_PropItem, Extra_PropItem]) button.KillBounceAndReset();
        BottomBtns.Layout();
    }
}
