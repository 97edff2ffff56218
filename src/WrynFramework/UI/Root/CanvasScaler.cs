namespace WrynFramework;

/// <summary>How large the interface's units are on its screen, and whether width (0) or height (1) decides that.</summary>
public readonly record struct CanvasScaler(float scaleFactor, float matchWidthOrHeight);
