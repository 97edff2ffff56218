using System.Numerics;
using Anvil;
using WrynFramework;

namespace MainGame;

/// <summary>The game's button: it gives way under the finger, clicks and can be felt.</summary>
public class MyButton : Button
{
    const float PressDuration = 0.1f, PulseDuration = 0.7f, PulseScale = 0.95f;

    /// <summary>Gives way when it is pressed.</summary>
    public bool playAnimator = true;
    /// <summary>Pulses while nobody holds it.</summary>
    public bool buttonIdle;
    public bool isVibrate = true;
    public bool playSound = true;
    public string soundName = "button";
    /// <summary>Its size while it is held, as a share of its own.</summary>
    public float minScale = 0.95f;

    float _originalScale;
    Sequence? _pulse;

    public override void PointerDown(PointerEvent pointer)
    {
        base.PointerDown(pointer);
        if (!Pressed) return;
        TryRemoveButtonIdle();
        ScaleTo(minScale);
        if (playSound) AudioMgr.S.PlaySoundShoot(soundName);
        if (isVibrate) VibrationMgr.S.Vibrate(0);
    }

    public override void PointerUp(PointerEvent pointer)
    {
        base.PointerUp(pointer);
        ScaleTo(1);
        if (buttonIdle) TryAddButtonIdle();
    }

    /// <summary>Draws the eye with a pulse, until it is pressed.</summary>
    public void TryAddButtonIdle()
    {
        if (_pulse is { Active: true }) return;
        _pulse = new Sequence()
            .Append(Node.ScaleTo(_originalScale * PulseScale, PulseDuration).Ease(Ease.InOutQuad))
            .Append(Node.ScaleTo(_originalScale, PulseDuration).Ease(Ease.InOutQuad));
        _pulse.Repeat(-1).After(playAnimator ? PressDuration : 0);
    }

    public void TryRemoveButtonIdle()
    {
        _pulse?.Kill();
        _pulse = null;
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        _originalScale = Node.Scale.X;
        if (buttonIdle) TryAddButtonIdle();
    }

    void ScaleTo(float share)
    {
        if (!playAnimator) return;
        Stage.Current.Tweens.Kill(Node);
        Node.ScaleTo(_originalScale * share, PressDuration).Ease(Ease.InOutQuad);
    }
}
