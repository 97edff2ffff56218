namespace WrynFramework;

/// <summary>How the opening and closing of a page is to be logged; its meaning is the logger's.</summary>
public enum PanelEventLogType { None, Single, LifeCircleSingle, Repeat, Mix }
