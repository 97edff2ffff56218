namespace MainGame;

/// <summary>Has the developers' overlay show a public field of <see cref="GameData"/>.</summary>
[AttributeUsage(AttributeTargets.Method, AllowMultiple = true)]
public sealed class ABTestTextAttribute(string variableName, string text) : Attribute
{
    public ABTestTextAttribute(string variableName) : this(variableName, variableName) { }

    public string variableName { get; } = variableName;

    /// <summary>Stands before the value.</summary>
    public string text { get; } = text;
}
