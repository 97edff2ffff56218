/*
 * Shows the chosen option in a label and, on a click, fills the list with one copy of the model
 * line for each option. A click on a line closes the list and sets Value, which refreshes the
 * label and raises Changed. The copies live only while the list is open: Close destroys them.
 */
namespace Anvil;

/// <summary>A button that opens a list of texts, of which one is chosen.</summary>
public class DropDown : Button, ILateUpdate
{
    /// <summary>
    /// The lines made by Open. That there are some is how the click and LateUpdate know the list is
    /// open.
    /// </summary>
    readonly List<Node> _items = [];
    List<string> _options = [];
    int _value;

    public event Action<int>? Changed;

    /// <summary>Shows the chosen text.</summary>
    public Label? Label { get; set; }
    /// <summary>Is shown while the list is open.</summary>
    public Node? List { get; set; }
    /// <summary>The model of a line, inside the list, with a label on or below it.</summary>
    public Node? Item { get; set; }

    public List<string> Options { get => _options; set { _options = value; ShowValue(); } }

    public int Value
    {
        get => _value;
        set
        {
            if (value == _value) return;
            SetWithoutNotify(value);
            Changed?.Invoke(_value);
        }
    }

    /// <summary>
    /// Any number is taken; one that fits no option, such as -1, shows an empty label.
    /// </summary>
    public void SetWithoutNotify(int value)
    {
        _value = value;
        ShowValue();
    }

    public void Close()
    {
        if (List is not null) List.Active = false;
        foreach (var item in _items) item.Destroy();
        _items.Clear();
    }

    public void LateUpdate()
    {
        var pointers = Stage.Current.Pointers;
        // A press on the own node is left to OnClick. Closing here as well would make that click
        // open the list again.
        if (_items.Count > 0 && pointers.PressedThisFrame && !Holds(List!) && !Holds(Node)) Close();

        bool Holds(Node node) => node.Rect.Contains(node.ToLocal(pointers.Position));
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        if (Item is not null) Item.Active = false;
        Close();
        ShowValue();
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        Close();
    }

    protected override void OnClick()
    {
        base.OnClick();
        if (_items.Count > 0) Close();
        else Open();
    }

    void Open()
    {
        if (Item is null || List is null) return;
        for (var i = 0; i < Options.Count; i++)
        {
            // Each handler needs its own copy: the loop variable is shared, and would stand at
            // Options.Count by the time of a click.
            var index = i;
            var item = Item.Clone(Item.Parent);
            item.GetBelow<Label>(includeInactive: true)[0].Text = Options[i];
            // Closes first, so that listeners of Changed meet a list that is already shut.
            item.GetOrAdd<Button>().Clicked += () => { Close(); Value = index; };
            item.Active = true;
            _items.Add(item);
        }
        List.Active = true;
    }

    void ShowValue()
    {
        if (Label is not null) Label.Text = _value >= 0 && _value < Options.Count ? Options[_value] : "";
    }
}
