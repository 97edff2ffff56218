namespace Anvil;

/// <summary>Is called once a frame while enabled and active.</summary>
public interface IUpdate { void Update(); }

/// <summary>Is called once a frame after tweens and tasks ran, before layout and drawing.</summary>
public interface ILateUpdate { void LateUpdate(); }

/// <summary>
/// What a node does. Hooks run in the order created, enabled, started, … disabled, destroyed; an exception in one is logged
/// and the others go on.
/// </summary>
public abstract class Component
{
    bool _enabled = true, _created, _running, _started;
    List<Routine>? _routines;

    public Node Node { get; private set; } = null!;
    public bool Alive { get; private set; } = true;

    /// <summary>Enabled, and its node active up to the root.</summary>
    public bool IsRunning => _running;

    public bool Enabled
    {
        get => _enabled;
        set
        {
            if (_enabled == value) return;
            _enabled = value;
            Stage.TreeChanged();
            if (Node is not { ActiveInTree: true }) return;
            if (value) Wake();
            else Disable();
        }
    }

    /// <summary>Runs once, when the node first becomes active.</summary>
    protected virtual void OnCreate() { }
    protected virtual void OnEnable() { }
    /// <summary>Runs once, before the first frame in which the component is enabled.</summary>
    protected virtual void OnStart() { }
    protected virtual void OnDisable() { }
    protected virtual void OnDestroy() { }

    /// <summary>
    /// Runs a routine up to its first wait now, and on from frame to frame while the node is active.
    /// It yields null for the next frame, a number for seconds of game time, a <see cref="Func{Boolean}"/> to wait for,
    /// a task, or another routine's steps.
    /// </summary>
    public Routine Run(System.Collections.IEnumerator steps)
    {
        var routine = new Routine(steps);
        if (Node is not { ActiveInTree: true }) { routine.Stop(); return routine; }
        _routines ??= [];
        _routines.RemoveAll(r => r.Done);
        _routines.Add(routine);
        Stage.Current.Start(routine);
        return routine;
    }

    /// <summary>Takes the component off its node at the end of this frame.</summary>
    public void Destroy()
    {
        if (Alive) Stage.Current.DestroyLater(this);
    }

    public void DestroyNow()
    {
        if (!Alive) return;
        Sleep();
        Node.Remove(this);
        End();
    }

    internal void Attach(Node node)
    {
        if (Node is not null) throw new InvalidOperationException($"{GetType().Name} already belongs to '{Node}'");
        Node = node;
    }

    internal void Wake()
    {
        if (!Alive) return;
        if (!_created)
        {
            _created = true;
            Call(static c => c.OnCreate());
        }
        if (!_enabled || _running || !Node.ActiveInTree) return;
        _running = true;
        var stage = Stage.Current;
        stage.Register(this);
        if (!_started) stage.StartLater(this);
        Call(static c => c.OnEnable());
    }

    internal void Sleep()
    {
        if (_routines is not null)
        {
            foreach (var routine in _routines) routine.Stop();
            _routines.Clear();
        }
        Disable();
    }

    internal void RunStart()
    {
        if (_started || !_running) return;
        _started = true;
        Call(static c => c.OnStart());
    }

    internal void End()
    {
        if (!Alive) return;
        Alive = false;
        if (_created && !Stage.Current.Quitting) Call(static c => c.OnDestroy());
    }

    void Disable()
    {
        if (!_running) return;
        _running = false;
        Stage.Current.Unregister(this);
        if (!Stage.Current.Quitting) Call(static c => c.OnDisable());
    }

    void Call(Action<Component> hook) => Journal.Guard(this, hook, this);

    public override string ToString() => $"{GetType().Name} of '{Node}'";
}
