namespace WrynFramework;

/// <summary>Marks a record that a tool of its own collects: the start passes it over.</summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class BindDataAttribute : Attribute;
