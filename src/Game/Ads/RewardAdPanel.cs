using Anvil;
using WrynFramework;

namespace MainGame.Manager;

/// <summary>
/// Stands in for an advertisement: a card that takes a few seconds and then pays. The game stands still meanwhile. Closed too
/// early, it pays nothing.
/// </summary>
[UIInfoConfig("RewardAdPanel")]
public sealed class RewardAdPanel : AbstractPanel, IUpdate
{
    public const float Length = 3;

    /// <summary>How the button looks before and after the reward is earned.</summary>
    public Picture waiting = null!;
    public Picture done = null!;

    [Bind] readonly MyRichLabel Message = null!;
    [Bind] readonly Image Progress = null!;
    [Bind] readonly MyButton Close = null!;

    Action<bool>? _closed;
    float _watched;

    bool IsEarned => _watched >= Length;

    public void Update()
    {
        if (IsEarned) return;
        _watched += Stage.Current.Clock.RealDelta;
        Show();
    }

    protected override void AddEvent() => Close.Clicked += CloseSelfPanel;

    /// <param name="args">What is told, in the end, whether the reward was earned.</param>
    protected override void OnPanelOpen(object[] args)
    {
        base.OnPanelOpen(args);
        _closed = (Action<bool>)args[0];
        Stage.Current.Clock.Scale = 0;
        Show();
    }

    protected override void OnClose()
    {
        base.OnClose();
        Stage.Current.Clock.Scale = 1;
        _closed?.Invoke(IsEarned);
        _closed = null;
    }

    void Show()
    {
        Progress.Fill = MathF.Min(_watched / Length, 1);
        Close.Node.Get<Image>()!.Picture = IsEarned ? done : waiting;
        Message.Text = IsEarned ? I18NMgr.GetCurStr("ad_done")
            : I18NMgr.GetCurStr("ad_wait", (int)MathF.Ceiling(Length - _watched));
    }
}
