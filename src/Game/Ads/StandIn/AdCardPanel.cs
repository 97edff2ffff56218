using Anvil;
using WrynFramework;

namespace SdkAdapter;

/// <summary>
/// Stands in for a full-screen advertisement: a card that counts down some seconds and can then be closed. The one that pays can be
/// closed before, and pays nothing then. The game stands still meanwhile, as below another program.
/// </summary>
[UIInfoConfig("AdCardPanel")]
public sealed class AdCardPanel : AbstractPanel, IUpdate
{
    public const float Length = 3;

    /// <summary>Taps meant for what was there before are no answer to the card.</summary>
    const float ArrivalTime = 0.5f;

    /// <summary>How the button looks before and after the time is up.</summary>
    public Picture waiting = null!, done = null!;

    [Bind] readonly Group Card = null!;
    [Bind] readonly Node Countdown = null!;
    [Bind] readonly MyRichLabel Message = null!;
    [Bind] readonly Image Progress = null!;
    [Bind] readonly MyButton Close = null!;
    /// <summary>What a player would tap to learn more.</summary>
    [Bind] readonly Button Picture = null!;

    AdType _format;
    Action<AdSignal> _tell = null!;
    float _time;
    bool _isOver;


    public override BackKeyCodeResult OnBackKeyDown()
    {
        TryClose();
        return BackKeyCodeResult.PROCESS | BackKeyCodeResult.BLOCK;
    }

    public void Update()
    {
        _time += Stage.Current.Clock.RealDelta;
        if (!_isOver && _time >= Length) End();
        Show();
    }

    protected override void AddEvent()
    {
        Close.Clicked += TryClose;
        Picture.Clicked += () => _tell(AdSignal.Clicked);
    }

    /// <param name="args">The format, and who is told what happens.</param>
    protected override void OnPanelOpen(object[] args)
    {
        base.OnPanelOpen(args);
        (_format, _tell) = ((AdType)args[0], (Action<AdSignal>)args[1]);
        (_time, _isOver) = (0, false);
        Countdown.Active = _format != AdType.Native;
        PlinthBehaviour.S.SetCovered(true);
        Stage.Current.Clock.Scale = 0;
        Card.Alpha = 0;
        Card.FadeTo(1, 0.25f).InRealTime();
        Card.Node.Scale = new(0.9f);
        Card.Node.ScaleTo(1, 0.35f).Ease(Ease.OutBack).InRealTime();
        Show();
        _tell(AdSignal.Displayed);
        _tell(AdSignal.RevenuePaid);
    }

    protected override void OnClose()
    {
        base.OnClose();
        Stage.Current.Clock.Scale = 1;
        PlinthBehaviour.S.SetCovered(false);
        _tell(AdSignal.Hidden);
    }

    void End()
    {
        _isOver = true;
        if (_format == AdType.Reward) _tell(AdSignal.RewardReceived);
    }

    void TryClose()
    {
        if (_time >= ArrivalTime && (_isOver || _format != AdType.Interstitial)) CloseSelfPanel();
    }

    void Show()
    {
        Progress.Fill = MathF.Min(_time / Length, 1);
        Close.Node.Get<Image>()!.Picture = _isOver || _format == AdType.Native ? done : waiting;
        var left = (int)MathF.Ceiling(Length - _time);
        Message.Text = _format == AdType.Reward
            ? _isOver ? I18NMgr.GetCurStr("ad_done") : I18NMgr.GetCurStr("ad_wait", left)
            : _isOver ? I18NMgr.GetCurStr("ad_over") : I18NMgr.GetCurStr("ad_go_on", left);
    }
}
