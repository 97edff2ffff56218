/*
 * Holds a line of text and shows it in a label while the stage sends the typing here. A click
 * makes this the stage's typing target; from then on Enter appends text and Press handles keys,
 * both changing it through Text so that Changed is raised. EndTyping gives the target back, on
 * enter or escape, a press elsewhere, or when the component is disabled.
 */
namespace Anvil;

/// <summary>A line of text that the player types. Typing goes on at its end.</summary>
public class TextInput : Component, IPointerClick, ILateUpdate
{
    string _text = "";

    public event Action<string>? Changed;
    /// <summary>The player has finished, by the enter key or by pressing elsewhere.</summary>
    public event Action<string>? Ended;

    public Label? Label { get; set; }
    /// <summary>Shown while there is no text.</summary>
    public Node? Placeholder { get; set; }
    public bool Interactable { get; set; } = true;
    public bool DigitsOnly { get; set; }
    /// <summary>0 for any length.</summary>
    public int MaxLength { get; set; }

    public bool IsTyping => Stage.Current.Typing == this;

    public string Text
    {
        get => _text;
        set
        {
            if (value == _text) return;
            SetWithoutNotify(value);
            Changed?.Invoke(_text);
        }
    }

    /// <summary>
    /// Neither MaxLength nor DigitsOnly is applied here; they bind only what comes through Enter.
    /// </summary>
    public void SetWithoutNotify(string text)
    {
        _text = text;
        ShowText();
    }

    public void PointerClick(PointerEvent pointer)
    {
        if (!Interactable || !Group.Allows(Node)) return;
        Stage.Current.Typing = this;
        ShowText();
    }

    public void EndTyping()
    {
        // Makes a second call harmless: Ended is raised once for each time of typing, after the
        // target has been given back.
        if (!IsTyping) return;
        Stage.Current.Typing = null;
        ShowText();
        Ended?.Invoke(_text);
    }

    public void LateUpdate()
    {
        if (!IsTyping) return;
        // Without a press outside, the text is shown anew in each frame, which makes the caret
        // blink.
        if (Stage.Current.Pointers.PressedThisFrame && !Node.Rect.Contains(Node.ToLocal(Stage.Current.Pointers.Position))) EndTyping();
        else ShowText();
    }

    internal void Enter(string text)
    {
        if (DigitsOnly) text = string.Concat(text.Where(char.IsAsciiDigit));
        // Line breaks are dropped, then the whole is cut. With DigitsOnly, a MaxLength of 5 and
        // "1234" so far, entering "5a6" gives "123456" and leaves "12345".
        text = _text + text.ReplaceLineEndings("");
        Text = MaxLength > 0 && text.Length > MaxLength ? text[..MaxLength] : text;
    }

    internal void Press(string key)
    {
        switch (key)
        {
            case "Backspace" when _text.Length > 0:
                // Where the last visible character begins. A letter with a combining accent is two
                // chars but goes in one step.
                var last = System.Globalization.StringInfo.ParseCombiningCharacters(_text)[^1];
                Text = _text[..last];
                break;
            case "Return" or "Escape": EndTyping(); break;
        }
    }

    protected override void OnCreate()
    {
        RaycastArea.Ensure(Node);
        ShowText();
    }

    protected override void OnDisable() => EndTyping();

    void ShowText()
    {
        var caret = IsRunning && IsTyping;
        if (Placeholder is not null) Placeholder.Active = _text.Length == 0 && !caret;
        if (Label is null) return;
        Label.Tags = false;
        // What is typed stays in sight when the field is too short.
        if (!Label.Wrap) Label.Align = caret && Label.PreferredSize.X > Label.Node.Rect.Width ? TextAlign.End : TextAlign.Start;
        // The caret stands for the first half of each second and is only in the label, never in
        // the text itself.
        Label.Text = caret && Stage.Current.Clock.RealTime % 1 < 0.5 ? _text + "|" : _text;
    }
}
