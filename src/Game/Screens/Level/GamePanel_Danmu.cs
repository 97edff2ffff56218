using Anvil;
using WrynFramework;

namespace MainGame;

/// <summary>
/// A strip that wanders once over the screen, from right to left: what a booster is good for or, for the group that gets them, a
/// comment on a long level.
/// </summary>
public sealed class GamePanel_Danmu : Component, IUpdate
{
    const float WanderDuration = 12, FadeDuration = 0.5f;
    const int MinLevel = 10, MaxTriggerCount = 2;
    /// <summary>Seconds of play: between two comments, and until a won level gets one.</summary>
    const float IntervalSeconds = 150, LongLevelSeconds = 360;

    /// <summary>The two looks; each as wide as its text.</summary>
    public Node img = null!, img2 = null!;
    public Label txt = null!, txt2 = null!;
    public Image propIcon = null!;
    public Picture hintIcon = null!, undoIcon = null!, shuffleIcon = null!;

    int _triggerCount, _level, _order;
    float _elapsedTime;
    bool _isCounting;

    /// <summary>Seconds of play in the level.</summary>
    public float GetElapsedTime() => _elapsedTime;

    /// <summary>Words about a booster are on their way: no comment takes their place.</summary>
    public bool IsPropBubblePlaying => img2.Active;

    /// <summary>Counts the time until the next comment. A level that goes on has had those of the time before.</summary>
    public void OnLevelStart(int level)
    {
        _level = level;
        _isCounting = GameUtility.IsDanmuTestGroup() && level >= MinLevel;
        _elapsedTime = LevelMgr.S.LevelCache.time;
        _triggerCount = Math.Min((int)(_elapsedTime / IntervalSeconds), MaxTriggerCount);
    }

    public void OnLevelEnd()
    {
        _isCounting = false;
        CleanAll();
    }

    /// <summary>The level was won: a long one gets a comment that stays over what follows.</summary>
    public void OnLevelPassed()
    {
        if (_elapsedTime >= LongLevelSeconds) ForceTriggerDanmu();
    }

    public void Update()
    {
        if (!_isCounting) return;
        _elapsedTime = LevelMgr.S.LevelCache.time;
        if (_triggerCount >= MaxTriggerCount || _elapsedTime < (_triggerCount + 1) * IntervalSeconds) return;
        _triggerCount++;
        ShowDanmu();
    }

    /// <summary>A comment over all that may cover the level.</summary>
    public void ForceTriggerDanmu() => ShowDanmu(aboveAll: true);

    public void ShowDanmu(bool aboveAll = false)
    {
        if (!GameUtility.IsDanmuTestGroup() || IsPropBubblePlaying) return;
        if (TableMgr.S.tableCfg.GetDataConfig<LevelDanmuConfig>().GetDanmuList(_level) is not { Length: > 0 } text)
        {
            Log.w("[Danmu] 无法获取弹幕文本");
            return;
        }
        txt.Text = text;
        Wander(img, aboveAll);
    }

    /// <summary>A new text takes the place of the one on its way.</summary>
    public void ShowPropBubble(string text, RewardType type)
    {
        var icon = type switch
        {
            RewardType.Hint => hintIcon,
            RewardType.Undo => undoIcon,
            RewardType.Shuffle => shuffleIcon,
            _ => null,
        };
        propIcon.Node.Active = icon is not null;
        propIcon.Picture = icon;
        txt2.Text = text;
        Wander(img2, aboveAll: false);
    }

    public void CleanAll() => HideAll();

    public void HideAll()
    {
        // One that is still on its way would take the next along at its end.
        foreach (var look in new[] { img, img2 })
        {
            look.StopTweens();
            look.Active = false;
        }
    }

    // For developers.
    public void Test() => ShowDanmu();
    public void TestStart() => OnLevelStart(MinLevel);
    public void TestStop() => OnLevelEnd();

    protected override void OnCreate() => _order = Node.Get<Canvas>()!.Order;

    void Wander(Node look, bool aboveAll)
    {
        CleanAll();
        look.Active = true;
        Node.Get<Canvas>()!.Order = aboveAll ? Canvas.TopOrder : _order;
        Layouts.Rebuild(look);
        var outside = (Node.Rect.Width + look.Rect.Width) / 2;
        look.LocalPosition = new(outside, 0, 0);
        // A wide window shows it beside the screen, too, where it comes out of nothing.
        var group = Node.Get<Group>()!;
        group.Alpha = 0;
        look.MoveLocalXTo(-outside, WanderDuration).Ease(Ease.Linear).Then(CleanAll)
            .OnUpdate(share => group.Alpha = MathF.Min(1, MathF.Min(share, 1 - share) * WanderDuration / FadeDuration));
    }
}
