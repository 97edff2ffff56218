using Anvil;
using WrynFramework;

namespace SdkAdapter;

/// <summary>
/// Stands in for a full-screen advertisement: a card that counts down some seconds and can then be closed. The one that pays can be
/// closed before, and pays nothing then.
/// </summary>
[UIInfoConfig("AdCardPanel")]
public sealed class AdCardPanel : CoveringPanel
{
    public const float Length = 3;

    /// <summary>How the button looks when it does nothing yet, when it gives the reward up, and when the time is up.</summary>
    public Picture waiting = null!, early = null!, done = null!;

    [Bind] readonly MyRichLabel Message = null!;
    [Bind] readonly Image Progress = null!;
    [Bind] readonly MyButton Close = null!;
    [Bind("+Card/+Close/text")] readonly MyRichLabel CloseText = null!;

    bool _pays, _isOver;

    protected override bool CanClose => _pays || _isOver;

    public override void Update()
    {
        base.Update();
        if (!_isOver && Time >= Length)
        {
            _isOver = true;
            if (_pays) Tell(AdSignal.RewardReceived);
        }
        Show();
    }

    protected override void AddEvent()
    {
        base.AddEvent();
        Close.Clicked += TryClose;
    }

    /// <param name="args">Who is told what happens, and whether the player earns something.</param>
    protected override void OnPanelOpen(object[] args)
    {
        (_pays, _isOver) = ((bool)args[1], false);
        base.OnPanelOpen(args);
        Show();
    }

    void Show()
    {
        Progress.Fill = MathF.Min(Time / Length, 1);
        Close.Interactable = CanClose;
        Close.Node.Get<Group>()!.Alpha = CanClose ? 1 : 0.5f;
        Close.Node.Get<Image>()!.Picture = _isOver ? done : _pays ? early : waiting;
        CloseText.Text = I18NMgr.GetCurStr(_pays && !_isOver ? "ad_close_early" : "ad_close");
        Message.Text = _isOver ? I18NMgr.GetCurStr(_pays ? "ad_done" : "ad_over")
            : I18NMgr.GetCurStr(_pays ? "ad_wait" : "ad_go_on", (int)MathF.Ceiling(Length - Time));
    }
}
