using WrynFramework;

namespace MainGame;

/// <summary>The home screen. Its argument says whether the player comes from a level.</summary>
[UIInfoConfig("HomePanel")]
public sealed partial class HomePanel : AbstractPanel;
