namespace MainGame;

/// <summary>Makes a method without arguments a button of the developers' overlay, captioned with its own name unless told otherwise.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class ABTestBtnAttribute(string? caption) : Attribute
{
    public ABTestBtnAttribute() : this(null) { }

    public string? btnName { get; } = caption;
}
