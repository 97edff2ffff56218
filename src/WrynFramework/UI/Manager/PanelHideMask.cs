namespace WrynFramework;

/// <summary>What a visible panel does to those below it.</summary>
[Flags]
public enum PanelHideMask
{
    None = 0,
    /// <summary>They can be seen but not used.</summary>
    UnInteractive = 1,
    Hide = 2,
}
