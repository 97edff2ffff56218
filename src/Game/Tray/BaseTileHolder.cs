using System.Numerics;
using Anvil;

namespace MainGame;

/// <summary>The slots of the tray. What lights up around them is for the looks that derive from it.</summary>
public abstract class BaseTileHolder : Component
{
    const float MinSlotSpacing = 10;

    /// <summary>What room the tray has beside its slots.</summary>
    public float horizontalPadding;

    float _slotSpacing = GameCardHolder.ReferenceSlotSpacing;
    int _count = 1;

    public int MaxSize => _count;

    public void SetSlotSpacing(float spacing)
    {
        _slotSpacing = MathF.Max(MinSlotSpacing, spacing);
        UpdateLayoutSize();
    }

    public virtual void Init(int count)
    {
        _count = Math.Max(1, count);
        UpdateLayoutSize();
    }

    /// <summary>Makes a smaller tray one of eight slots.</summary>
    public void UpdateToEight(bool anim)
    {
        if (_count >= 8) return;
        Init(8);
        if (anim) PlayFrameEffect();
    }

    /// <summary>The middle of a slot, from the left; the nearest one when there is none of that number.</summary>
    public Vector3 GetTileLocalPos(int index) => new((Math.Clamp(index, 0, _count - 1) - (_count - 1) / 2f) * _slotSpacing, 0, 0);

    /// <summary>Draws what lies between the slots anew.</summary>
    public virtual void UpdateTileHolder() { }

    /// <summary>Marks the slot that was added.</summary>
    public virtual void ShowExtraFrame() { }
    public virtual void HideExtraFrame() { }
    /// <summary>Sparkles around the tray, with the combo.</summary>
    public virtual void PlayFrameEffect() { }
    public virtual void StopFrameEffect() { }
    /// <summary>Glows while one slot is left.</summary>
    public virtual void ShowBreathingLight() { }
    public virtual void HideBreathingLight() { }

    // What a tray may carry besides tiles. The ones there are carry nothing.
    public virtual void UpdateBackground() { }
    public virtual void UpdateRewardState() { }
    public virtual void AddDragon(Vector3 position, bool anim) { }
    public virtual void MoveDragon(Vector3 position, bool anim) { }
    public virtual void ChangeDragonState() { }
    public virtual void RemoveDragon() { }
    public virtual void AddBasket(Vector3 position) { }
    public virtual Node? GetComboObj() => null;

    /// <summary>The level is lost: no light stays on.</summary>
    public void GameFailed() => GameFinished();

    /// <summary>The level is won.</summary>
    public void GameFinished()
    {
        HideBreathingLight();
        StopFrameEffect();
    }

    void UpdateLayoutSize() => Node.Rect.Width = _count * _slotSpacing + 2 * horizontalPadding;
}
