using WrynFramework;

namespace MainGame;

/// <summary>The same praise after a level, with more faces.</summary>
[UIInfoConfig("GuideSucceedPanelB")]
public sealed class GuideSucceedPanelB : GuideSucceedPanel;
