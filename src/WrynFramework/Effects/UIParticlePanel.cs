namespace WrynFramework;

/// <summary>Holds the effects that are shown over all other panels.</summary>
public sealed class UIParticlePanel : AbstractPanel;
