/*
 * Adds a state to the button and shows it by a mark. A click goes through IsOn, so it raises
 * Changed just as setting the property does, while SetWithoutNotify only moves the mark.
 */
namespace Anvil;

/// <summary>A switch with two states. Each click turns it over.</summary>
public class Toggle : Button
{
    bool _isOn;

    public event Action<bool>? Changed;

    /// <summary>Shown while it is on.</summary>
    public Node? Mark { get; set; }

    public bool IsOn
    {
        get => _isOn;
        set
        {
            if (_isOn == value) return;
            SetWithoutNotify(value);
            Changed?.Invoke(value);
        }
    }

    public void SetWithoutNotify(bool isOn)
    {
        _isOn = isOn;
        ShowState();
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        ShowState();
    }

    protected override void OnClick()
    {
        // Turned before the base raises Clicked, so its listeners see the new state, and Changed
        // comes first.
        IsOn = !IsOn;
        base.OnClick();
    }

    void ShowState()
    {
        if (Mark is not null) Mark.Active = _isOn;
    }
}
