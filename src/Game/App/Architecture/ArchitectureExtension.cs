using WrynFramework;

namespace MainGame;

public static class ArchitectureExtension
{
    /// <summary>Screens reach the game's models and services as their parts do.</summary>
    public static PlayerArchitecture GetArchitecture(this AbstractPanel panel) => PlayerArchitecture.S;
}
