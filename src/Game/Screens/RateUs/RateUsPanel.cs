/*
 * Takes a rating and passes control on to whoever opened the dialog. A tapped star reports its id
 * to OnRateUsStarClick, which redraws all stars; the first tap also starts Grow, and only when
 * that ends can Submit be used. Submitting and closing both end in GoOn, which runs the callback,
 * but only the top rating leads to the store.
 */
using System.Numerics;
using Anvil;
using GameScripts.UIModule.Components.Widgets;
using WrynFramework;

namespace MainGame;

/// <summary>Asks for one to five stars. The first pick makes the dialog grow to show what it means.</summary>
[UIInfoConfig("RateUsPanel")]
public sealed class RateUsPanel : BaseDialogPanel
{
    const string ShowCountKey = "user_rate_us_count", SubmitCountKey = "user_rate_us_submit_count";
    const float GrowTime = 0.25f;

    static readonly Vector2 FullSize = new(950, 806), FullContentSize = new(874, 342);
    /// <summary>
    /// Picked with the rating less one, just like emojis: 1 star takes entry 0, 5 stars entry 4.
    /// Both need an entry for each star's id.
    /// </summary>
    static readonly string[] _keys = ["Review_Disappointing", "Review_Bad", "Review_NotBad", "Review_Good", "Review_Awesome"];

    public Image background = null!, content = null!;
    public RateUsStar[] stars = [];
    /// <summary>A face for each rating.</summary>
    public Picture[] emojis = [];
    /// <summary>How the button looks once it can be used.</summary>
    public Picture submitOn = null!;

    [Bind("Content/+Close")] readonly MyButton Close = null!;
    [Bind("Content/Content/+Message")] readonly MyRichLabel Message = null!;
    [Bind("Content/Content/+Message/+Emoji")] readonly Image Emoji = null!;
    [Bind("Content/+Submit")] readonly MyButton Submit = null!;

    /// <summary>
    /// _star is 0 until the first pick. Submit stays off that long, so UpdateContent never looks up
    /// entry -1.
    /// </summary>
    int _star, _count;
    Action? m_callback;

    protected override void OnPanelOpen(object[] args)
    {
        base.OnPanelOpen(args);
        m_callback = ListHelper.TryGet<Action?>(args, 0, null);
        Submit.Interactable = Message.Node.Active = false;
        Close.Clicked += OnCloseClick;
        Submit.Clicked += OnSubmitClick;
        foreach (var star in stars) star.OnRateUsStarClick += OnRateUsStarClick;
        _count = CountUp(ShowCountKey);
        EventHelper.LogEvent(FirebaseEvent.Review_Pop_Show, "showtime", _count);
        if (_count == 1) EventHelper.LogEvent(FirebaseEvent.Review_Pop_Show_First);
        else if (_count == 2) EventHelper.LogEvent(FirebaseEvent.Review_Pop_Show_Second);
    }

    void OnRateUsStarClick(int id)
    {
        // Has to be tested before _star is set, or the dialog would never grow.
        if (_star == 0) Grow();
        _star = id;
        foreach (var star in stars) star.UpdateStar(id);
        // While the dialog grows the pick is only stored. Who taps 2 and then 5 within that time
        // sees just the text for 5, once Grow is done.
        if (Submit.Interactable) UpdateContent();
        EventHelper.LogEvent(FirebaseEvent.Review_Pop_Star, "star", id);
    }

    void Grow()
    {
        background.Node.Rect.SizeTo(FullSize, GrowTime);
        content.Node.Rect.SizeTo(FullContentSize, GrowTime).Then(() =>
        {
            Submit.Interactable = true;
            Submit.Node.Get<Image>()!.Picture = submitOn;
            UpdateContent();
        });
    }

    void UpdateContent()
    {
        Message.Node.Active = true;
        Message.Text = I18NMgr.GetCurStr(_keys[_star - 1]);
        Emoji.Picture = emojis[_star - 1];
    }

    void OnSubmitClick()
    {
        EventHelper.LogEvent(FirebaseEvent.Review_Pop_Submit, new() { ["star"] = _star, ["showtime"] = _count, ["subtime"] = CountUp(SubmitCountKey) });
        // Rated keeps RateUsMgr from asking again. With a lower rating given at level 4, the
        // question returns at level 300.
        if (_star == stars.Length)
        {
            RateUsMgr.S.ShowRateUs();
            RateUsMgr.Rated = true;
            EventHelper.LogEvent(FirebaseEvent.Review_Pop_5Star_Submit);
        }
        GoOn();
    }

    void OnCloseClick()
    {
        GoOn();
        EventHelper.LogEvent(FirebaseEvent.Review_Pop_Close);
    }

    /// <summary>What follows the dialog follows once.</summary>
    void GoOn()
    {
        CloseSelfPanel();
        m_callback?.Invoke();
    }

    static int CountUp(string key)
    {
        // A missing key counts as 0, so the first call returns 1, which OnPanelOpen takes for the
        // first showing.
        var count = CPlayerPrefs.GetInt(key, 0) + 1;
        CPlayerPrefs.SetInt(key, count);
        return count;
    }
}
