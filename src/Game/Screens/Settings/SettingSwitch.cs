using Anvil;

namespace MainGame;

/// <summary>A switch that slides between on and off. It takes no tap while it slides.</summary>
public sealed class SettingSwitch : Component, IPointerClick
{
    const float Duration = 0.2f, Reach = 60, Height = -4;

    public Node point = null!;
    public Image bg = null!;
    /// <summary>The marks for on and off; only that of the state is seen.</summary>
    public Graphic left = null!, right = null!;
    public Picture enableBg = null!, disableBg = null!;

    /// <summary>The player switched it, to this.</summary>
    public event Action<bool>? OnSwitchStateChange;

    bool _anim;

    public bool Enable { get; private set; }

    /// <summary>Shows a state at once.</summary>
    public void Init(bool enable)
    {
        Enable = enable;
        bg.Picture = enable ? enableBg : disableBg;
        left.Color = left.Color.WithAlpha(enable ? 1 : 0);
        right.Color = right.Color.WithAlpha(enable ? 0 : 1);
        point.LocalPosition = new(enable ? Reach : -Reach, Height, 0);
    }

    /// <summary>Changes the state without telling anybody.</summary>
    public void UpdateEnable(bool enable)
    {
        if (!_anim)
        {
            Init(enable);
            return;
        }
        Enable = enable;
        Slide();
    }

    public void Toggle()
    {
        if (_anim) return;
        Enable = !Enable;
        Slide();
        OnSwitchStateChange?.Invoke(Enable);
        AudioHelper.S.PlaySoundShoot("button");
    }

    public void PointerClick(PointerEvent pointer) => Toggle();

    protected override void OnCreate() => RaycastArea.Ensure(Node);

    void Slide()
    {
        _anim = true;
        left.FadeTo(Enable ? 1 : 0, Duration);
        right.FadeTo(Enable ? 0 : 1, Duration);
        point.MoveLocalXTo(Enable ? Reach : -Reach, Duration).Ease(Ease.OutBack).Then(() =>
        {
            bg.Picture = Enable ? enableBg : disableBg;
            _anim = false;
        });
    }
}
