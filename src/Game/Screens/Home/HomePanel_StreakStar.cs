using Anvil;
using WrynFramework;

namespace MainGame;

/// <summary>The picture of the player's streak: a button on the home screen, and what brings its tiles into a level.</summary>
public sealed class HomePanel_StreakStar : MyPlinthScript
{
    public Image icon = null!;
    public MyButton btn = null!;

    Action? _onClick;

    public Group CanvasGroup => Node.GetOrAdd<Group>();

    public void Init(bool clickable, Action? onClick)
    {
        _onClick = onClick;
        SetClickable(clickable);
        RefreshVisual();
    }

    public void SetClickable(bool clickable) => btn.Interactable = clickable;

    public void RefreshVisual() => icon.Picture = SpriteLoader.S.GetSpriteByName(StreakStarMgr.S.SpriteName) ?? icon.Picture;

    protected override void AddEvent() => btn.Clicked += OnClick;

    void OnClick()
    {
        EventReportMgr.S.ReportEvent(GameReportEvents.homepage_streak_click,
            new() { ["level"] = LevelMgr.S.Level, ["streak"] = StreakStarMgr.S.StreakCount }, EventPlatform.Firebase);
        _onClick?.Invoke();
    }
}
