using System.Numerics;
using Anvil;
using Tilewren.Rules;
using WrynFramework;

namespace MainGame;

/// <summary>The lessons: the tiles to tap in the first boards, the tray that fills, the undo.</summary>
public sealed partial class GameBoardTouchHandle
{
    /// <summary>The tiles to tap. While there are any, no other tile answers.</summary>
    readonly List<MahjongItem> _guide = [];
    /// <summary>The tray had room since the level began: what is tight now, the player has seen happen.</summary>
    bool _extraGuideReady;

    static int GuideLevel => LevelMgr.S.Level == 1 ? LevelMgr.S.GuideLevel : 0;

    Holder Tray => board.Board.Holder;

    /// <summary>The third tile is on its way and the lesson about the full tray comes next: no fourth one may follow.</summary>
    bool IsTrayAboutToTeach =>
        !SaveData.GuideFull && GuideLevel is not (1 or 2) && Tray.HasFlyingCards && Tray.ProjectedIcons.Count() == Tray.Capacity - 1;

    bool CheckGuideCanTouch(MahjongItem item) => _guide.Count == 0 || _guide.Contains(item);

    void ResetGuide()
    {
        _guide.Clear();
        _extraGuideReady = false;
    }

    public MahjongItem? GetGuideMahjongItem(Cell cell) => board.Items.FirstOrDefault(item => item.Tile.Cell == cell);

    /// <summary>Points the lesson's hand at the first tile that the player doesn't hold.</summary>
    public void UpdateGuideItem() => screen.UpdateGuideTouch(board.Items.FirstOrDefault(item => !item.Selected), force: false);

    void UpdateNewGuideItems()
    {
        int[] columns = GuideLevel switch { 1 => [4, 6], 2 => [2, 4, 6, 8], _ => [] };
        foreach (var column in columns)
            if (GetGuideMahjongItem(new(0, 6, column)) is { } item) _guide.Add(item);
        if (columns.Length > 0) screen.UpdateGuide(GuideLevel);
    }

    /// <param name="merge">A tile has left, or is about to.</param>
    void UpdateGameGuide(bool merge)
    {
        if (merge) _guide.RemoveAll(item => item.IsInactiveOnBoard());
        HandleNewGuide();
    }

    /// <summary>Begins the lesson that is due by now, or goes on with it.</summary>
    void HandleNewGuide()
    {
        _extraGuideReady |= !Tray.HasStableHolderTriple;
        if (GuideLevel is 1 or 2) screen.UpdateGuideTouch(_guide.Find(item => !item.Selected), force: false);
        else if (!SaveData.GuideFull && Tray.HasStableHolderTriple)
        {
            SaveData.GuideFull = true;
            TriggerFullGuideSequence();
        }
        else if (ShouldShowExtraGuide()) TriggerExtraGuideSequence();
    }

    /// <summary>The tray is tight, and the player has never made it wider.</summary>
    bool ShouldShowExtraGuide() => GameVersionMgr.S.IsExtraGuide() && _extraGuideReady && Tray.HasStableHolderTriple
        && LevelMgr.S is { Level: >= 10, LevelCache.holderExpanded: false }
        && !UserMgr.S.ExtraEverUsed && !GameData.S.guideExtraShowed;

    void TriggerExtraGuideSequence()
    {
        GameData.S.SetGuideExtraShowed(true);
        screen.ShowExtraGuide();
    }

    public void TriggerFullGuideSequence()
    {
        if (!board.Holds.Any(BoardWork.TrayLesson)) RunFullGuideSequence().Forget();
    }

    /// <summary>Explains the tray that is about to fill; nothing else answers meanwhile.</summary>
    async Task RunFullGuideSequence()
    {
        using var hold = board.Holds.Take(BoardWork.TrayLesson);
        await screen.ExplainTray();
    }

    void OnHolderClick(MahjongItem item)
    {
        if (board.CanTouch && !IsTrayAboutToTeach && board.CanUndo()) screen.SuggestUndo();
    }

    /// <summary>A place of the world as seen from the middle of the screen.</summary>
    public static Vector3 ConvertWorldToCanvasLocal(Vector3 world) => new(UIMgr.S.uiRoot!.rootCanvas.Node.ToLocal(new(world.X, world.Y)), 0);

    static void LogSelectEvent()
    {
        var name = LevelMgr.S switch
        {
            { Level: 1, GuideLevel: >= 1 and <= 4 } => FirebaseEvent.Guide(LevelMgr.S.GuideName, "Click"),
            { Level: 4 or 8, LevelCache.guideLayer: >= 0 } => FirebaseEvent.Guide_Special_Click,
            _ => null,
        };
        if (name is not null) EventHelper.LogEvent(name);
    }
}
