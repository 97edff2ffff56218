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
    public bool ForceUndoGuideActive { get; private set; }

    /// <summary>Says what the current lesson is about.</summary>
    public void UpdateGuide(int guideType)
    {
        if (guideType == _guideType) return;
        _guideType = guideType;
        GameGuide_GameGuide.ShowLevelGuide($"Newbie_Guidance_{guideType}");
    }

    /// <summary>Points the hand at a tile, or puts it away.</summary>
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

    /// <summary>In a lesson a full tray doesn't lose the level: the player learns to press undo.</summary>
    public void StartForceUndoGuide()
    {
        if (ForceUndoGuideActive) return;
        ForceUndoGuideActive = true;
        EventHelper.LogEvent(FirebaseEvent.Guide_Force_Undo);
        UIMgr.S.OpenPanel<GuideToUseHintPanel>((Action)OnForceUndoGuideComplete, Undo_PropItem, Holder);
    }

    /// <summary>The tray is tight, and the player has never made it wider: the button that does is shown.</summary>
    public void ShowExtraGuide() => OpenDependPanel<GuidePanel_Extra>(1, null, Extra_PropItem.Node, Holder.Node);

    void OnForceUndoGuideComplete()
    {
        ForceUndoGuideActive = false;
        // The button has done it, if it was what closed the guide.
        GameBoard.Undo();
    }

    /// <summary>Lessons show nothing but the board, and later ones the boosters they are about.</summary>
    void InitGuideUI()
    {
        var guide = LevelMgr.S.IsGuideLevel();
        Back.Node.Active = Settings.Node.Active = Shuffle_PropItem.Node.Active = !guide;
        Hint_PropItem.Node.Active = Undo_PropItem.Node.Active = !guide || LevelMgr.S.IsExtendedGuideLevel();
        Extra_PropItem.Node.Active = !guide && GameVersionMgr.S.IsExtraProp();
        RebuildBottomBtnsLayout();
    }

    /// <summary>Sets the buttons in order once: one that hops is not to be pulled back.</summary>
    void RebuildBottomBtnsLayout()
    {
        BottomBtns.Spacing = GameVersionMgr.S.IsExtraProp() ? 100 : 135;
        BottomBtns.Layout();
    }
}
