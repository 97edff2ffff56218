namespace WrynFramework;

/// <summary>Says whether a panel is meant.</summary>
public delegate bool PanelCloseFilter(int panelID, int uiID);
