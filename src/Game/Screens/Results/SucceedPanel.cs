using System.Numerics;
using Anvil;
using WrynFramework;

namespace MainGame;

/// <summary>
/// The screen after a won level: how it went, and how far the next chest is. Opened with the best possible score, the score,
/// and perhaps the rating. Its template's timeline fills the chest's cell and brings the button to life.
/// </summary>
[UIInfoConfig("SucceedPanel")]
public partial class SucceedPanel : AbstractPanel, IUpdate
{
    const float BOX_OFFSET_X = 60, BoxScale = 0.27f;
    const float CountDelay = 0.45f, CountDuration = 0.9f;

    static readonly string[] SucceedPanelNames = ["SucceedV2Panel", "SucceedV2Panel_D1", "SucceedV2Panel_D2", "SucceedV2Panel_D3"];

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
    [Bind("Content/+Next")] readonly MyButton m_Next = null!;
    [Bind("Content/+Next/+Level")] readonly MyRichLabel m_Level = null!;

    int _level, _score;
    bool _toNextScene, _left, _tipJustClosed;
    Vector2 m_BoxOriginPosition;

    protected int rating { get; private set; }

    /// <summary>How many levels fill the chest.</summary>
    static int GetMaxProgress() => GameVersionMgr.S.GetNextChestSize();

    /// <summary>The level's place on the way to its chest, from 1.</summary>
    int ChestStep => (_level - 1) % GetMaxProgress() + 1;

    public static void ShowSucceedPanel(int maxScore, int score, int rating)
    {
        var group = GameVersionMgr.S.GetSucceedPanelGroup();
        if (group is not (1 or 2) && GameVersionMgr.S.GetScoreGourp() == 2)
        {
            UIMgr.S.OpenPanel<SucceedPanel_Score>(maxScore, score, rating);
            return;
        }
        var name = group switch
        {
            1 => GetPanelNameByWinStreak(),
            2 => GetPanelNameByClearCycle(),
            _ => SucceedPanelNames[0],
        };
        UIMgr.S.OpenPanelWithName<SucceedPanel>(name, maxScore, score, rating);
    }

    /// <summary>Three levels with each look, then the next one.</summary>
    public static string GetPanelNameByClearCycle() => SucceedPanelNames[(GameData.S.AddSucceedDailyClearCount() - 1) / 3 % SucceedPanelNames.Length];

    /// <summary>One of the other looks for whoever wins again and again at the first attempt.</summary>
    public static string GetPanelNameByWinStreak()
    {
        if (LevelMgr.S.LevelCache.restart > 0) GameData.S.ResetSucceedDailyWinStreak();
        else if (GameData.S.AddSucceedDailyWinStreak() > 2) return SucceedPanelNames[RandomHelper.Range(1, SucceedPanelNames.Length)];
        return SucceedPanelNames[0];
    }

    /// <summary>The win takes its place in the bar. The tenth opens the chest.</summary>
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
        (_score, rating) = ((int)args[1], args.Length > 2 ? (int)args[2] : 0);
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

    protected virtual void InitView()
    {
        m_PopReward.Scale = Vector3.Zero;
        m_Score.Text = "0";
        m_Score.DoNum(0, _score, null, CountDuration).After(CountDelay);
        m_Encourage.Text = GetEncourage();
        m_EndWordTxt.Text = GetEndingPhrase();
        m_EndWord.Active = m_EndWordTxt.Text.Length > 0;
        m_Level.Text = I18NMgr.GetCurStr(nameof(LanguageDefine.Ending_Suc_Next), _level + 1);
        m_Next.Interactable = false;
    }

    /// <summary>The banner and what follows it come a frame each, so that none of them is late.</summary>
    async Task InitHeavyResourcesAsync()
    {
        await Wait.NextFrame(Node.Destroyed);
        m_Top.Active = true;
        await Wait.NextFrame(Node.Destroyed);
        m_TL1.Active = true;
    }

    async Task PlayEnterAnim()
    {
        ShowProgress(ChestStep - 1);
        VibrateHelper.SuccessVibrate();
        await WaitForSeconds(2.5f);
        await m_Next.Node.DoBounceInFromBelow(80, 0.4f, interactable: true);
    }

    async Task FillStep()
    {
        var step = ChestStep;
        m_Progress.UpdateProgress(step);
        AudioHelper.S.PlaySoundShoot("sound_flydone");
        await m_ProgressImage.FillTo((float)step / GetMaxProgress(), 0.1f).Wait(Node.Destroyed);
        ShowLevelsLeft(step);
        if (m_ProgressText.Node.GetBelow<Particles>(includeInactive: true) is [var sparks, ..]) PositionParticleToNumber(sparks);
        if (step < GetMaxProgress()) return;

        await WaitForSeconds(1);
        var name = GameVersionMgr.S.GetPassRewardGroup() == 1 ? "SucceedRewardPage2" : "SucceedRewardPage";
        if (LoadPageRes(name) is not Node template) return;
        var page = template.Clone(Node).Get<RewardPage>()!;
        page.Init(m_Box, m_BoxGroup, m_Next.Node);
        page.ShowRewardPage(1);
    }

    /// <summary>The reward was collected: an empty bar, and the chest, closed again, at its end.</summary>
    void ResetChest()
    {
        GameData.S.TryRefreshNextChestSize();
        var box = m_Box.Node;
        box.StopTweens();
        m_BoxGroup.StopTweens();
        box.SetParent(m_Progress.Node.Parent);
        box.Rect.AnchoredPosition = m_BoxOriginPosition;
        box.Scale = new(BoxScale);
        box.Active = true;
        (m_BoxGroup.Alpha, m_BoxGroup.CatchesPointer) = (1, true);
        m_Box.Play("hold");
        ShowProgress(0);
    }

    void ShowProgress(int steps)
    {
        m_Progress.Init(GetMaxProgress(), steps);
        m_ProgressImage.Fill = (float)steps / GetMaxProgress();
        PositionBoxToLastProgressItem();
        ShowLevelsLeft(steps);
    }

    void ShowLevelsLeft(int steps) => m_ProgressText.Text = I18NMgr.GetCurStr(nameof(LanguageDefine.reward_process), GetMaxProgress() - steps);

    void PositionBoxToLastProgressItem()
    {
        var box = m_Box.Node;
        var end = m_Progress.GetLastItemWorldPosition();
        box.Position = box.Position with { X = end.X + BOX_OFFSET_X };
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
        m_PopReward.Position = m_PopReward.Position with { X = m_BoxBtn.Node.Position.X };
        m_PopReward.ScaleTo(1, 0.3f).Ease(Ease.OutBack);
    }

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
