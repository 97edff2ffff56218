using Anvil;
using WrynFramework;

namespace MainGame.DebugMode;

/// <summary>Shows the developers' tools of its scene only when the program runs with them.</summary>
public sealed class DebugGame : Component
{
    public Node? tools;

    protected override void OnStart() => tools?.Active = AppConfig.S.debugToolMode == DebugTool_MODE.Open;
}
