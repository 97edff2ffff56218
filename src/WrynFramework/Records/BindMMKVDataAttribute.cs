namespace WrynFramework;

/// <summary>Marks a save record, so that it is made and loaded at the start. Not inherited.</summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class BindMMKVDataAttribute : Attribute;
