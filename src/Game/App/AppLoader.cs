using Anvil;

namespace GameScripts.App;

/// <summary>The one component of the first scene: it starts the game.</summary>
public sealed class AppLoader : Component
{
    protected override void OnCreate() => ApplicationMgr.S.Init();
}
