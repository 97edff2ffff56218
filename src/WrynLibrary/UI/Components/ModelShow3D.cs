using Anvil;

namespace WrynFramework;

/// <summary>Shows a model inside the interface, through a camera of its own. The engine draws no models yet: only their places are kept.</summary>
public sealed class ModelShow3D : Component
{
    public Camera camera { get; set; } = null!;

    protected override void OnCreate() => ModelShow3DMgr.S.AddModelShow(this);
    protected override void OnDestroy() => camera.Node.Destroy();
}
