using Anvil;
using WrynFramework;

namespace MainGame;

/// <summary>The game's button: it gives way under the finger, clicks and can be felt.</summary>
public class MyButton : Button
{
    const float PressDuration = 0.1f;

    /// <summary>What those play that name no sound of their own.</summary>
    public static string defaultClickSound = "button";

    /// <summary>Gives way when it is pressed.</summary>
    public bool playAnimator = true;
    /// <summary>Pulses while nobody holds it.</summary>
    public bool buttonIdle;
    public bool isVibrate = true;
    public bool playSound = true;
    public string soundName = "";
    /// <summary>Its size while it is held, as a share of its own.</summary>
    public float minScale = 0.95f;

    float _originalScale;
    bool _held;
    Tween? _give;
    Action? _downListener;

    public override void PointerDown(PointerEvent pointer)
    {
        base.PointerDown(pointer);
        if (!Pressed) return;
        _held = true;
        _downListener?.Invoke();
        TryRemoveButtonIdle();
        ScaleTo(minScale);
        if (playSound) PlayClick();
        if (isVibrate) VibrationMgr.S.Vibrate(0);
    }

    public override void PointerUp(PointerEvent pointer)
    {
        base.PointerUp(pointer);
        // One that couldn't be used when the finger came is left alone.
        if (!_held) return;
        _held = false;
        ScaleTo(1);
        if (buttonIdle) TryAddButtonIdle();
    }

    public void AddListener(Action listener) => Clicked += listener;

    public void SetMinScale(float scale) => minScale = scale;

    /// <summary>Tells when it is pressed, before the click; one listener at a time.</summary>
    public void AddDownListener(Action? listener) => _downListener = listener;

    /// <summary>Draws the eye with a pulse, until it is pressed.</summary>
    public void TryAddButtonIdle()
    {
        if (TryGetButtonIdle() is null) Node.Add(new MyButtonIdle { scale = _originalScale, delay = playAnimator ? PressDuration : 0 });
    }

    public void TryRemoveButtonIdle() => TryGetButtonIdle()?.DestroyNow();

    public MyButtonIdle? TryGetButtonIdle() => Node.Get<MyButtonIdle>();

    protected override void OnCreate()
    {
        base.OnCreate();
        _originalScale = Node.Scale.X;
        if (buttonIdle) TryAddButtonIdle();
    }

    void PlayClick()
    {
        var sound = soundName.Length > 0 ? soundName : defaultClickSound;
        if (sound.Length > 0) AudioMgr.S.PlaySoundShoot(sound);
        else Journal.Error("MyButton: No sound name or default click sound set");
    }

    void ScaleTo(float share)
    {
        // What still moves on its own, as at its entrance, ends as it was meant to.
        if (!playAnimator || _give is not { Active: true } && Stage.Current.Tweens.Change(Node, Property.Scale)) return;
        _give = Node.ScaleTo(_originalScale * share, PressDuration).Ease(Ease.InOutQuad);
    }
}
