using WrynFramework;

namespace MainGame;

/// <summary>Loads resources for the parts of screens, and holds them.</summary>
public sealed class ResUtility : IUtility
{
    ResLoader? _loader;

    public ResLoader resLoader => _loader ??= ResLoader.Allocate("AbstractModel");

    public void OnInit() => _ = resLoader;

    public T? Load<T>(string name) where T : class => resLoader.LoadSync(name) as T;
}
