namespace SdkAdapter.AdDebugViewer;

/// <summary>Which ad layer a unit belongs to. This version of the game has the old one only.</summary>
public enum AdDebugSource { New, Legacy, Both }
