namespace MainGame;

/// <summary>Marks a method that a tool for authors could offer as a button.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class EditorButtonAttribute(string? name = null) : Attribute
{
    public string? ButtonName => name;
}
