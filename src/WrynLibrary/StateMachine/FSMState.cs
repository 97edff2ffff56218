namespace WrynFramework;

/// <summary>One state of an owner's <see cref="FSMStateMachine{T}"/>.</summary>
public class FSMState<T>
{
    public virtual string stateName => GetType().Name;

    public virtual void Enter(T entity) { }
    public virtual void Execute(T entity, float dt) { }
    public virtual void Exit(T entity) { }

    /// <summary>For machines that pass messages on; the base machine doesn't.</summary>
    public virtual void OnMsg(T entity, int key, params object[] args) { }
}
