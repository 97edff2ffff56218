using WrynFramework;

namespace GameScripts.Manager;

/// <summary>The landscapes behind the game, and which of them the player has reached.</summary>
[TAnvilSingletonName("Manager/SceneMgr")]
public sealed partial class SceneMgr : TAnvilSingleton<SceneMgr>
{
    public void Init() { }
}
