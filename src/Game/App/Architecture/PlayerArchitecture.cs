using WrynFramework;

namespace MainGame;

/// <summary>Where models and services for the parts of screens would be registered. The game has none: its managers serve.</summary>
public sealed class PlayerArchitecture : TSingleton<PlayerArchitecture>
{
    public override void OnSingletonInit() => Init();

    void Init()
    {
        InitModel();
        InitSystem();
        InitUtility();
    }

    void InitModel() { }
    void InitSystem() { }
    void InitUtility() { }
}
