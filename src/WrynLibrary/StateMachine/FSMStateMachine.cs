/*
 * Holds the current, previous and global states of one owner and hands that owner to each call.
 * States are set directly, or by key through stateFactory, which must be set first. A change exits
 * the old state, enters the new one and then calls the hooks for subclasses. UpdateState runs the
 * global state before the current one, and neither while isRunning is false.
 */
namespace WrynFramework;

/// <summary>Drives the states of an owner: a current one, and a global one that runs beside it.</summary>
public class FSMStateMachine<T>(T entity)
{
    T m_Entity = entity;

    public FSMState<T>? currentState { get; private set; }
    public FSMState<T>? previousState { get; private set; }
    public FSMState<T>? globalState { get; private set; }
    public FSMStateFactory<T>? stateFactory { get; set; }
    public bool isRunning { get; set; } = true;

    /// <summary>Starts over with another owner; the states are forgotten, not exited.</summary>
    public void ResetStateMachine(T entity, FSMStateFactory<T>? factory)
    {
        m_Entity = entity;
        stateFactory = factory;
        currentState = previousState = globalState = null;
    }

    public void SetCurrentState(FSMState<T>? state)
    {
        if (state == currentState)
        {
            Log.i("Change To SameState!");
            return;
        }
        if (currentState is { } left)
        {
            left.Exit(m_Entity);
            // Noted only when a state was left: after A, null and B, the previous state is still
            // A.
            previousState = left;
        }
        // Set before Enter, so that a state that asks the machine on entering finds itself as
        // current.
        currentState = state;
        state?.Enter(m_Entity);
        OnCurrentStateChange();
        OnPreviousStateChange();
    }

    public void SetGlobalState(FSMState<T>? state)
    {
        // Setting the same global state again exits and re-enters it, unlike SetCurrentState.
        globalState?.Exit(m_Entity);
        globalState = state;
        state?.Enter(m_Entity);
        OnGlobalStateChange();
    }

    public void SetCurrentStateByID<K>(K key, bool forceCreate) where K : IConvertible
    {
        if (stateFactory?.GetState(key, forceCreate) is { } state) SetCurrentState(state);
        else Log.w($"Not Find State By ID:{key}");
    }

    public void SetGlobalStateByID<K>(K key, bool forceCreate) where K : IConvertible
    {
        if (stateFactory?.GetState(key, forceCreate) is { } state) SetGlobalState(state);
    }

    /// <summary>
    /// Swaps two states: after A and B it enters A and notes B, so a second call enters B. With no
    /// previous state, the current one is exited and none follows.
    /// </summary>
    public void RevertToPreviousState() => SetCurrentState(previousState);

    public void UpdateState(float dt)
    {
        if (!isRunning) return;
        globalState?.Execute(m_Entity, dt);
        currentState?.Execute(m_Entity, dt);
    }

    public virtual void SendMsg(int key, params object[] args) { }

    protected virtual void OnGlobalStateChange() { }
    protected virtual void OnCurrentStateChange() { }
    protected virtual void OnPreviousStateChange() { }
}
