namespace WrynFramework;

/// <summary>The layer on which a panel opens.</summary>
public enum PanelType { Bottom, Auto, Top }
