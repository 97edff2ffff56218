using Anvil;
using WrynFramework;

namespace MainGame;

/// <summary>A part of a screen that is set up and listens from when it first wakes until it is destroyed.</summary>
public abstract class MyPlinthScript : Component, IController
{
    public virtual PlayerArchitecture GetArchitecture() => PlayerArchitecture.S;
    protected virtual void OnAwake() { }
    protected virtual void AddEvent() { }
    protected virtual void RemoveEvent() { }

    protected sealed override void OnCreate()
    {
        OnAwake();
        AddEvent();
    }

    protected sealed override void OnDestroy() => RemoveEvent();
}
