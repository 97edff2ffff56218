namespace GameEditorScripts;

/// <summary>Says how far a long run is, and lets the designer stop it.</summary>
public sealed class TopMessage : Component
{
    public Label message = null!;
    public Button stop = null!;

    public event Action? Stopped;

    public void UpdateMessage(bool show, string text)
    {
        message.Text = text;
        Node.Active = show;
    }

    protected override void OnCreate() => stop.Clicked += () => Stopped?.Invoke();
}
