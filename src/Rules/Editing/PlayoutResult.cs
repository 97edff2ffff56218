namespace GameEditorScripts;

/// <summary>The end of one simulated play: cleared or stuck, the share of tiles merged, and how full the tray ran.</summary>
public readonly record struct PlayoutResult(bool Cleared, float Progress, float Danger);
