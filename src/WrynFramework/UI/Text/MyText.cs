namespace WrynFramework;

/// <summary>A plain text, which may be translated.</summary>
public sealed class MyText : LocalizedLabel
{
    public MyText() => Tags = false;
}
