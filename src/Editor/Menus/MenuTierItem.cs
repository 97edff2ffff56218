namespace GameEditorScripts;

/// <summary>The button of a layer, or the one that adds a layer.</summary>
public sealed class MenuTierItem : Component
{
    public Image image = null!;
    public Label layer = null!;
    public Button button = null!;
    public Color select, unselect;

    public event Action<int>? OnTierClick;

    /// <summary>The number of the layer; -1 adds one.</summary>
    public int Index { get; private set; }

    public void Init(int number, bool selected)
    {
        Index = number;
        layer.Text = number == -1 ? "+" : $"{number}";
        Node.Name = $"tier {layer.Text}";
        UpdateSelect(selected);
    }

    public void UpdateSelect(bool selected) => image.Color = selected && Index != -1 ? select : unselect;

    protected override void OnCreate() => button.Clicked += () => OnTierClick?.Invoke(Index);
}
