using WrynFramework;

namespace MainGame;

/// <summary>The splash: covers the screen until the game is ready.</summary>
[UIInfoConfig("LogoPanel")]
public sealed partial class LogoPanel : AbstractPanel;
