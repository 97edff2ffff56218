namespace WrynFramework;

/// <summary>The way in which a list runs.</summary>
public enum Layout { Vertical, Horizontal }
