/*
 * Draws the count of days, the week and a line of text from DailySignData, which must already hold
 * today's victory when the form is AfterVictory. OnPanelOpen keeps the form and the callback and
 * starts InitView, which fills the screen, plays the stamping or just waits, and then lays the
 * gift page over it if a gift is owed. GameArea doesn't answer until those waits are over. The
 * button leaves the panel, though after a victory a press may first bring the offer of reminders.
 */
using Anvil;
using Vesko.Notification;
using WrynFramework;

namespace MainGame;

/// <summary>
/// The days in a row with a victory. After the day's first one it stamps the day; from home it shows how things stand. For a
/// full week it hands over a gift.
/// </summary>
[UIInfoConfig("DailySignPanel")]
public sealed class DailySignPanel : AbstractPanel
{
    public const int FromHome = 0, AfterVictory = 1;

    static readonly string[] dailySignTitleKeys = ["cal_mon", "cal_tue", "cal_wed", "cal_thu", "cal_fri", "cal_sat", "cal_sun"];

    /// <summary>The week, from the left.</summary>
    public List<DailySignItem> dailySignItems = [];

    [Bind("GameArea")] readonly Group GameArea = null!;
    [Bind("GameArea/+bonework")] readonly Skeleton bonework = null!;
    [Bind("GameArea/perch/wren")] readonly Wren wren = null!;
    [Bind("GameArea/Image/mask/+dayTxt")] readonly MyRichLabel dayTxt = null!;
    [Bind("GameArea/Image/mask/+dayTxtold")] readonly MyRichLabel dayTxtold = null!;
    [Bind("GameArea/+desc")] readonly MyRichLabel desc = null!;
    [Bind("GameArea/+btn")] readonly MyButton btn = null!;
    [Bind("GameArea/+btn/+btnTxt")] readonly MyRichLabel btnTxt = null!;

    int m_form;
    Action? m_closeCallBack;

    static DailySignData Data => DailySignData.S;

    /// <param name="callback">What follows when the player leaves.</param>
    public static void Show(int form, Action callback) => UIMgr.S.OpenPanel<DailySignPanel>(form, callback);

    protected override void AddEvent() => btn.Clicked += OnBtnClick;
    protected override void RemoveEvent() => btn.RemoveListeners();

    protected override void OnPanelOpen(object[] args)
    {
        base.OnPanelOpen(args);
        m_form = ListHelper.TryGet(args, 0, FromHome);
        m_closeCallBack = ListHelper.TryGet<Action?>(args, 1, null);
        InitView().Forget();
        // The trigger is 1 from home and 0 after a victory, the reverse of the form's own numbers.
        // A full week is reported as day 0, since 7 % 7 is 0.
        EventReportMgr.S.ReportEvent(GameReportEvents.days7_show,
            new() { ["trigger_type"] = m_form == FromHome ? 1 : 0, ["current_day"] = Data.consecutiveDays % DailySignMgr.DaysToGift }, EventPlatform.Firebase);
        animator!.Play(m_form == FromHome ? "normal" : "special");
    }

    async Task InitView()
    {
        var (days, signed) = (Data.consecutiveDays, DailySignMgr.S.IsTodaySigned());
        GameArea.Interactable = false;
        PlayBoneworkAnimation();
        dayTxt.Text = $"{days}";
        desc.Node.Active = signed;
        desc.Text = GetDesc(days);
        var gift = OwedGifts.CountOf(DailySignMgr.GiftTemplate);
        // While a gift is owed there is no button to leave by; the callback given to the gift page
        // brings it back.
        btn.Node.Active = gift == 0;
        btnTxt.Text = I18NMgr.GetCurStr(signed ? "ok" : "play");
        if (m_form == FromHome)
        {
            InitDailySignItems(days, signed);
            await WaitForSeconds(1.55f);
        }
        else await ShowSigning(days);
        if (gift > 0) ShowDailySignReward(gift);
        GameArea.Interactable = true;
    }

    static string GetDesc(int day) => I18NMgr.GetCurStr(DailySignMgr.GetDescKey(day));

    /// <summary>The week as it was before the victory; then today gets its stamp, and the count turns.</summary>
    async Task ShowSigning(int days)
    {
        dayTxtold.Text = $"{days - 1}";
        InitDailySignItems(days - 1, signed: false);
        AudioHelper.S.PlaySoundShoot("daily_victories_open");
        await WaitForSeconds(0.9f);
        InitDailySignItems(days, signed: true);
        // Day 7 stamps item 6 of seven, day 8 item 0 again. Needs at least one day: 0 would give
        // the index -1.
        dailySignItems[(days - 1) % dailySignItems.Count].stamp.Enabled = true;
        AudioHelper.S.PlaySoundShoot("daily_victories_check");
        wren.Hop();
        await WaitForSeconds(0.55f);
    }

    /// <summary>The week begins on the weekday of its first victory.</summary>
    void InitDailySignItems(int days, bool signed)
    {
        var count = days % dailySignItems.Count;
        // A multiple of the week leaves 0. With today signed that is a full week, so 7 days mark
        // all seven items; unsigned, that week is over and an empty one begins today.
        if (count == 0 && days > 0 && signed) count = dailySignItems.Count;
        // Unsigned, the latest marked day is yesterday. So 9 days give a count of 2, and the week
        // begins yesterday when today is signed, two days ago when it isn't.
        var first = DateHelper.GetToday().AddDays(signed ? 1 - count : -count);
        for (var i = 0; i < dailySignItems.Count; i++)
        {
            // Sunday is 0 there, and last here.
            dailySignItems[i].SetTitle(I18NMgr.GetCurStr(dailySignTitleKeys[((int)first.DayOfWeek + 6 + i) % 7]));
            dailySignItems[i].SetGot(i < count);
        }
    }

    void PlayBoneworkAnimation()
    {
        bonework.Completed += _ => bonework.Play("loop", loop: true);
        bonework.Play("start");
    }

    void ShowDailySignReward(int count) =>
        GiftPage.LayOver<SimpleRewardPage>(this, DailySignMgr.GiftTemplate, GameArea).ShowRewardPage(count, () => btn.Node.Active = true);

    void OnBtnClick()
    {
        // The offer takes this press and the panel stays open; as the offer is marked as shown,
        // the next press closes. The callback then runs without waiting for the closing animation.
        if (m_form == AfterVictory && TryShowPanel()) return;
        CloseSelfPanel("out").Forget();
        m_closeCallBack?.Invoke();
    }

    /// <summary>Offers reminders, once, to a player who gets none. Answers whether it does.</summary>
    bool TryShowPanel()
    {
        if (Data.hasShownPermissionPopup || NotificationUtilities.HasNotificationPermission()) return false;
        Data.SetHasShownPermissionPopup(true);
        GameArea.Interactable = false;
        UIMgr.S.OpenPanel<OpenPermissionPanel>(offer => offer.RegisterCloseAction(() => GameArea.Interactable = true));
        return true;
    }
}
