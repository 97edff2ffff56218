using Anvil;
using WrynFramework;

namespace SdkAdapter;

/// <summary>
/// The base of the stand-in's full-screen advertisements. As below another program the game pauses and its time stands still, so
/// all that moves here does so in real time.
/// </summary>
public abstract class CoveringPanel : AbstractPanel, IUpdate
{
    /// <summary>Taps meant for what was there before are no answer to the card.</summary>
    const float ArrivalTime = 0.5f;
    const float LeaveTime = 0.25f;

    [Bind] readonly Group Card = null!;
    /// <summary>What a player would tap to learn more.</summary>
    [Bind] readonly Button Picture = null!;

    Action<AdSignal> _tell = null!;
    bool _isLeaving;

    /// <summary>Seconds since it opened.</summary>
    protected float Time { get; private set; }
    protected virtual bool CanClose => true;

    public override BackKeyCodeResult OnBackKeyDown()
    {
        TryClose();
        return BackKeyCodeResult.PROCESS | BackKeyCodeResult.BLOCK;
    }

    public virtual void Update() => Time += Stage.Current.Clock.RealDelta;

    protected void Tell(AdSignal signal) => _tell(signal);

    /// <summary>Fades out first: who taps once more doesn't hit what lies below.</summary>
    protected void TryClose()
    {
        if (_isLeaving || Time < ArrivalTime || !CanClose) return;
        _isLeaving = true;
        Card.FadeTo(0, LeaveTime).InRealTime().Then(CloseSelfPanel);
    }

    protected override void AddEvent() => Picture.Clicked += () => Tell(AdSignal.Clicked);

    /// <param name="args">First, who is told what happens.</param>
    protected override void OnPanelOpen(object[] args)
    {
        base.OnPanelOpen(args);
        (_tell, Time, _isLeaving) = ((Action<AdSignal>)args[0], 0, false);
        PlinthBehaviour.S.SetCovered(true);
        Stage.Current.Clock.Scale = 0;
        Card.Alpha = 0;
        Card.FadeTo(1, 0.25f).InRealTime();
        Card.Node.Scale = new(0.9f);
        Card.Node.ScaleTo(1, 0.35f).Ease(Ease.OutBack).InRealTime();
        Tell(AdSignal.Displayed);
        Tell(AdSignal.RevenuePaid);
    }

    protected override void OnClose()
    {
        base.OnClose();
        Stage.Current.Clock.Scale = 1;
        PlinthBehaviour.S.SetCovered(false);
        Tell(AdSignal.Hidden);
    }
}
