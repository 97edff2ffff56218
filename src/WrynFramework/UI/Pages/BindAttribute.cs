namespace WrynFramework;

/// <summary>
/// Fills a field with a node of the template, or with the component of the field's type on it. The path is seen from the
/// owner's node; without one, the node is called "+" and the field's name, and may be anywhere below.
/// What can't be null must be there.
/// </summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class BindAttribute(string? path = null) : Attribute
{
    public string? Path => path;
}
