using System.Numerics;

namespace Anvil;

/// <summary>A number that is set by dragging along the node's width.</summary>
public class Slider : Component, IPointerPress, IPointerDrag
{
    float _value;

    public event Action<float>? Changed;

    public float Min { get; set; }
    public float Max { get; set; } = 1;
    public bool WholeNumbers { get; set; }
    public bool Interactable { get; set; } = true;

    /// <summary>Its fill shows the value.</summary>
    public Image? Bar { get; set; }
    /// <summary>A child that stands at the value.</summary>
    public Node? Handle { get; set; }

    public float Value
    {
        // Bounded here and not when it is set: a template may name the bounds later.
        get => Math.Clamp(WholeNumbers ? MathF.Round(_value) : _value, Min, MathF.Max(Min, Max));
        set
        {
            var before = Value;
            SetWithoutNotify(value);
            if (Value != before) Changed?.Invoke(Value);
        }
    }

    public void SetWithoutNotify(float value)
    {
        _value = value;
        ShowState();
    }

    public void PointerDown(PointerEvent pointer) => Follow(pointer);
    public void PointerUp(PointerEvent pointer) { }
    public void Dragged(PointerEvent pointer) => Follow(pointer);

    protected override void OnCreate()
    {
        RaycastArea.Ensure(Node);
        ShowState();
    }

    void Follow(PointerEvent pointer)
    {
        if (!Interactable || !Group.Allows(Node) || Node.Rect.Width <= 0) return;
        var share = (Node.ToLocal(pointer.Position).X - Node.Rect.Min.X) / Node.Rect.Width;
        Value = Min + (Max - Min) * Math.Clamp(share, 0, 1);
    }

    void ShowState()
    {
        var share = Max > Min ? (Value - Min) / (Max - Min) : 0;
        if (Bar is not null) Bar.Fill = share;
        if (Handle is null) return;
        Handle.Rect.AnchorMin = Handle.Rect.AnchorMax = new(share, 0.5f);
        Handle.Rect.AnchoredPosition = Vector2.Zero;
    }
}
