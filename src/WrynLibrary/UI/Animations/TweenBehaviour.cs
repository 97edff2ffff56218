using Anvil;

namespace WrynFramework;

/// <summary>A motion set up in the template.</summary>
public abstract class TweenBehaviour : Component
{
    public bool autoPlayOnStart { get; set; }

    public virtual void StartAnim(float delayTime) { }
    public virtual void StopAnim() { }

    protected override void OnStart()
    {
        if (autoPlayOnStart) StartAnim(0);
    }
}
