using WrynFramework;

namespace MainGame;

/// <summary>The settings.</summary>
[UIInfoConfig("SettingsPanel")]
public sealed class SettingsPanel : BaseSettingsPanel;
