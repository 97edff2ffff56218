namespace WrynFramework;

/// <summary>Marks a private field that is stored all the same.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class SerializeFieldAttribute : Attribute;
