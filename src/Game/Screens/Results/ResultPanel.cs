using System.Numerics;
using Anvil;
using WrynFramework;

namespace MainGame;

/// <summary>
/// The base of the screens after a won level: how it went, and how far the next chest is. Opened with the best possible score and
/// the score. The template's timeline fills the chest's cell and brings the button to life.
/// </summary>
public abstract partial class ResultPanel : AbstractPanel, IUpdate
{
    const float BoxScale = 0.27f;
    const float CountDelay = 0.45f, CountDuration = 0.7f;

    [Bind("Content")] readonly Group m_Content = null!;
    [Bind("Content/+TL1")] readonly Node m_TL1 = null!;
    [Bind("Content/Center/+Top")] readonly Node m_Top = null!;
    [Bind("Content/Center/+Encourage")] readonly MyRichLabel m_Encourage = null!;
    [Bind("Content/Center/+Score")] readonly MyRichLabel m_Score = null!;
    [Bind("Content/Center/+EndWord")] readonly Node m_EndWord = null!;
    [Bind("Content/Center/+EndWord/+EndWordTxt")] readonly MyRichLabel m_EndWordTxt = null!;
    [Bind("Content/Center/+Progress")] readonly RewardProgress m_Progress = null!;
    [Bind("Content/Center/+Progress/+ProgressText")] readonly MyRichLabel m_ProgressText = null!;
    [Bind("Content/Center/+Progress2/+ProgressImage")] readonly Image m_ProgressImage = null!;
    [Bind("Content/Center/+Box")] readonly Skeleton m_Box = null!;
    [Bind("Content/Center/+Box")] readonly Group m_BoxGroup = null!;
    [Bind("Content/Center/+Box/+boxBtn")] readonly MyButton m_BoxBtn = null!;
    [Bind("Content/Center/+popReward")] readonly Node m_PopReward = null!;
    [Bind("Content/Center/+popReward/gift")] readonly GiftRow m_PopRewardItems = null!;
    [Bind("Content/+Next")] protected readonly MyButton m_Next = null!;
    [Bind("Content/+Next/+Level")] readonly MyRichLabel m_Level = null!;

    int _score, _steps;
    bool _toNextScene, _left, _tipJustClosed;
    Vector2 m_BoxOriginPosition;

    /// <summary>The level just won.</summary>
    protected int _level { get; private set; }

    /// <summary>Whether the win is a step towards the chest.</summary>
    protected virtual bool IsStep => true;

    protected bool IsChestFull => _steps == RewardChest.GetMaxProgress();

    /// <summary>The win takes its place in the bar. A full one opens the chest.</summary>
    public void UpdateProgress() => FillStep().Forget();

    /// <summary>The button answers from now on.</summary>
    public void OnEnterAnimFinished() => m_Next.Interactable = true;

    public void Update()
    {
        if (!Stage.Current.Pointers.PressedThisFrame) return;
        _tipJustClosed = m_PopReward.Scale.X > 0;
        HideBox();
    }

    protected override void OnPanelOpen(object[] args)
    {
        base.OnPanelOpen(args);
        _score = (int)args[1];
        _level = LevelMgr.S.Level;
        _toNextScene = ConfigMgr.S.CheckToNextScene(_level);
        Log.i($"MaxScore = {args[0]}");

        InitView();
        m_Next.Clicked += () => OnNextClick().Forget();
        m_BoxBtn.Clicked += ShowBox;
        RegisterEvent(EventID.OnCollectLevelReward, (_, _) => ResetChest());
        InitHeavyResourcesAsync().Forget();
        PlayEnterAnim().Forget();
        EventHelper.LogEvent(FirebaseEvent.Ending_Suc_Pop_Show, "evaluate", _evaluate);
        AudioHelper.S.PlaySoundShoot("success_4");
    }

    void InitView()
    {
        m_PopReward.Scale = Vector3.Zero;
        m_Score.Text = "0";
        m_Score.DoNum(0, _score, null, CountDuration).After(CountDelay);
        m_Encourage.Text = GetEncourage();
        m_EndWordTxt.Text = GetEndingPhrase();
        m_EndWord.Active = m_EndWordTxt.Text.Length > 0;
        m_Level.Text = I18NMgr.GetCurStr(nameof(LanguageDefine.Ending_Suc_Next), _level + 1);
        m_Next.Interactable = false;
        _steps = RewardChest.GetProgress(_level);
        AutoBoxSkin();
        ShowProgress(IsStep ? _steps - 1 : _steps);
    }

    protected virtual async Task PlayEnterAnim()
    {
        VibrateHelper.SuccessVibrate();
        await WaitForSeconds(2.5f);
        await m_Next.Node.DoBounceInFromBelow(80, 0.4f, interactable: true);
    }

    /// <summary>The banner and what follows it come a frame each, so that none of them is late.</summary>
    async Task InitHeavyResourcesAsync()
    {
        await Wait.NextFrame(Node.Destroyed);
        m_Top.Active = true;
        await Wait.NextFrame(Node.Destroyed);
        m_TL1.Active = true;
    }

    async Task FillStep()
    {
        if (!IsStep) return;
        m_Progress.UpdateProgress(_steps);
        AudioHelper.S.PlaySoundShoot("sound_flydone");
        await m_ProgressImage.FillTo((float)_steps / RewardChest.GetMaxProgress(), 0.1f).Wait(Node.Destroyed);
        ShowStepsLeft(_steps);
        if (m_ProgressText.Node.GetBelow<Particles>(includeInactive: true) is [var sparks, ..]) PositionParticleToNumber(sparks);
        if (OwedGifts.CountOf(RewardChest.Page) is not (> 0 and var count)) return;

        await WaitForSeconds(1);
        OpenChest(count);
    }

    void OpenChest(int count)
    {
        var page = LayGift<RewardPage>(RewardChest.Page);
        page.Init(m_Box, m_BoxGroup);
        page.ShowRewardPage(count);
    }

    protected T LayGift<T>(string name) where T : GiftPage
    {
        var page = GiftPage.LayOver<T>(this, name, m_Content);
        page.SetRewardTarget(m_Next.Node);
        return page;
    }

    /// <summary>The reward was collected: an empty bar, and the next chest at its end.</summary>
    void ResetChest()
    {
        var box = m_Box.Node;
        box.StopTweens();
        m_BoxGroup.StopTweens();
        box.SetParent(m_Progress.Node.Parent);
        box.Rect.AnchoredPosition = m_BoxOriginPosition;
        box.Scale = new(BoxScale);
        (m_BoxGroup.Alpha, m_BoxGroup.CatchesPointer) = (1, true);
        AutoBoxSkin();
        m_Box.Play("hold");
        ShowProgress(0);
    }

    /// <summary>The chest that the player fills by now.</summary>
    void AutoBoxSkin() => m_Box.Skin = RewardChest.Skin;

    void ShowProgress(int steps)
    {
        m_Progress.Init(RewardChest.GetMaxProgress(), steps);
        m_ProgressImage.Fill = (float)steps / RewardChest.GetMaxProgress();
        PositionBoxToLastProgressItem();
        ShowStepsLeft(steps);
    }

    void ShowStepsLeft(int steps) => m_ProgressText.Text = I18NMgr.GetCurStr(
        RewardChest.IsUsingWinStreakProgress ? "win_streak_goal" : "reward_process",
        RewardChest.GetMaxProgress() - steps);

    /// <summary>The chest stands at the end of the bar, closer when that is short.</summary>
    void PositionBoxToLastProgressItem()
    {
        var box = m_Box.Node;
        var gap = 35 + 20 * Math.Clamp((RewardChest.GetMaxProgress() - 5) / 5f, 0, 1);
        box.Position = box.Position with { X = m_Progress.GetLastItemWorldPosition().X + gap };
        m_BoxOriginPosition = box.Rect.AnchoredPosition;
    }

    /// <summary>Lets sparks fly where the text has its number.</summary>
    void PositionParticleToNumber(Particles sparks)
    {
        var text = m_ProgressText.Text;
        var start = text.AsSpan().IndexOfAnyInRange('0', '9');
        if (start >= 0)
        {
            var end = start;
            while (end < text.Length && char.IsAsciiDigit(text[end])) end++;
            var (min, max) = m_ProgressText.AreaOf(start, end);
            sparks.Node.LocalPosition = new((min + max) / 2, 0);
        }
        sparks.Node.Active = false;
        sparks.Node.Active = true;
    }

    /// <summary>Tells what is in the chest, until the next touch.</summary>
    void ShowBox()
    {
        // The touch that closed it ends here.
        if (_tipJustClosed) return;
        RefreshRewardIcons();
        AutoRewardTip();
        m_PopReward.ScaleTo(1, 0.3f).Ease(Ease.OutBack);
    }

    void RefreshRewardIcons() => m_PopRewardItems.Show([.. RewardChest.GetBoosters().Select(static booster => (booster, 1))]);

    /// <summary>Puts the words above the chest.</summary>
    void AutoRewardTip() => m_PopReward.Position = m_PopReward.Position with { X = m_BoxBtn.Node.Position.X };

    void HideBox()
    {
        m_PopReward.StopTweens(Property.Scale);
        m_PopReward.Scale = Vector3.Zero;
    }

    async Task OnNextClick()
    {
        if (_left) return;
        _left = true;
        if (_toNextScene)
        {
            UIMgr.S.OpenPanel<ScenePanel>();
            await WaitForSeconds(0.5f);
        }
        else SendEvent(GameEvent.PlayNext);
        EventHelper.LogEvent(FirebaseEvent.Ending_Suc_Level_Click);
        await CloseSelfPanel("out");
    }
}
