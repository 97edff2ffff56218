using System.Runtime.CompilerServices;

namespace Anvil;

/// <summary>
/// A change over time. It plays by itself from the frame in which it is made, or as a part of a <see cref="Sequence"/>.
/// Reads as a sentence: <c>tile.MoveTo(slot, 0.35f).Ease(Ease.OutQuad).Then(Land)</c>, and can be awaited.
/// When it begins, after its delay, it takes the place of older ones that change the same property of the same target; those
/// end without what was to follow them. Tweens of other properties go on, and so do the parts of its own sequence.
/// </summary>
public class Tween
{
    readonly Func<Action<float>>? _begin;
    Action<float>? _apply;
    Func<float, float> _ease = Anvil.Ease.OutQuad;
    Action? _onStart, _onStep, _onComplete, _onKill;
    Action<float>? _onUpdate;
    TaskCompletionSource? _done;
    object? _link;
    double _time;
    int _stepsDone;
    bool _started, _yoyo, _claimed, _killed;

    /// <param name="target">What it changes. When that is destroyed the tween ends silently.</param>
    /// <param name="begin">Runs when the change begins, after the delay; reads the start and gives back what applies a share of the way.</param>
    public Tween(object? target, Property property, float duration, Func<Action<float>> begin) : this(target, duration) =>
        (Property, _begin) = (property, begin);

    /// <summary>A tween of something without a name: nothing makes way for it, nor it for anything.</summary>
    public Tween(object? target, float duration, Func<Action<float>> begin) : this(target, Property.None, duration, begin) { }

    protected Tween(object? target, float duration)
    {
        (Target, Duration) = (target, MathF.Max(duration, 0));
        Number = Stage.Current.Tweens.Add(this);
    }

    public object? Target { get; }
    public Property Property { get; }
    public float Duration { get; protected set; }
    public float Delay { get; private set; }
    /// <summary>How often it plays; -1 for ever.</summary>
    public int Loops { get; private set; } = 1;
    /// <summary>Neither finished nor killed.</summary>
    public bool Active { get; private set; } = true;
    public bool Paused { get; set; }
    internal bool UsesRealTime { get; private set; }

    /// <summary>Ends when the tween is over, in whatever way.</summary>
    public Task Done
    {
        get
        {
            if (_done is null)
            {
                _done = new();
                if (!Active) _done.SetResult();
            }
            return _done.Task;
        }
    }

    public TaskAwaiter GetAwaiter() => Done.GetAwaiter();

    public Tween Ease(Func<float, float> ease) { _ease = ease; return this; }
    public Tween After(float delay) { Delay = delay; return this; }
    public Tween Repeat(int loops, bool yoyo = false) { (Loops, _yoyo) = (loops, yoyo); return this; }
    /// <summary>Goes on while game time stands still.</summary>
    public Tween InRealTime() { UsesRealTime = true; return this; }
    /// <summary>Ends silently when this node or component is destroyed.</summary>
    public Tween With(object? link) { _link = link; return this; }
    public Tween Then(Action? action) { _onComplete += action; return this; }
    public Tween OnStart(Action? action) { _onStart += action; return this; }
    /// <summary>After each change, with the share of the way.</summary>
    public Tween OnUpdate(Action<float> action) { _onUpdate += action; return this; }
    /// <summary>After each time it has played through.</summary>
    public Tween OnStep(Action? action) { _onStep += action; return this; }
    /// <summary>When it ends without having finished.</summary>
    public Tween OnKill(Action action) { _onKill += action; return this; }

    /// <summary>Waits for the end; cancelling kills the tween.</summary>
    public async Task Wait(CancellationToken token)
    {
        using (token.Register(() => Kill())) await Done;
        token.ThrowIfCancellationRequested();
    }

    /// <summary>Ends it here; or, when asked to complete, at its end value and with what was to follow.</summary>
    public void Kill(bool complete = false)
    {
        if (!Active) return;
        if (complete && Loops >= 0)
        {
            Goto(Total);
            return;
        }
        _killed = true;
        End(_onKill);
    }

    protected virtual void OnEnd() { }

    /// <summary>Later ones have higher numbers.</summary>
    internal long Number { get; }
    internal Sequence? Outer { get; set; }
    internal Tween Whole => Outer?.Whole ?? this;

    internal float Total => Delay + Duration * Math.Max(Loops, 1);

    internal bool Orphaned => IsGone(Target) || IsGone(_link);

    /// <summary>Lets the older ones of its like end, when it has begun by then.</summary>
    /// <param name="time">A moment of its own time.</param>
    internal virtual void Claim(double time)
    {
        if (_claimed || !Active || time < Delay) return;
        _claimed = true;
        if (Target is not null && Property != Property.None) Stage.Current.Tweens.MakeWay(this);
    }

    internal void ClaimNext(float seconds)
    {
        if (!Paused) Claim(_time + seconds);
    }

    /// <summary>Ends what changes this of the target, if it is older than that number.</summary>
    /// <returns>Whether there was any.</returns>
    internal virtual bool Release(object target, Property property, long before, bool complete = false)
    {
        if (!Active || Number >= before || !ReferenceEquals(Target, target) || property != Property.All && (Property & property) == 0) return false;
        Kill(complete);
        return true;
    }

    internal virtual bool Changes(object target, Property property) => Active && ReferenceEquals(Target, target) && (Property & property) != 0;

    internal void Advance(float seconds)
    {
        if (!Paused || Orphaned) Goto(_time + seconds);
    }

    /// <summary>Plays on to this moment of its own time.</summary>
    internal void Goto(double time)
    {
        if (!Active) return;
        if (Orphaned) { Kill(); return; }
        _time = time;
        var running = time - Delay;
        if (running < 0) return;
        if (!_started)
        {
            _started = true;
            Begin();
            _onStart?.Invoke();
        }
        var ended = Loops >= 0 && running >= (double)Duration * Loops - 1e-5;
        var loop = ended ? Loops - 1 : Duration > 0 ? (int)(running / Duration) : 0;
        var part = ended ? 1 : Duration > 0 ? (float)(running / Duration - loop) : 1;
        while (Active && _stepsDone < loop) Step(_stepsDone);
        if (!Active) return;
        Show(loop, part);
        if (!ended || !Active) return;
        Step(loop);
        if (!Active) return;
        End(_onComplete);
    }

    /// <summary>Shows a moment without anything that goes with it: for playing backwards.</summary>
    internal void Seek(double time)
    {
        if (!_started) return;
        var running = Math.Clamp(time - Delay, 0, Duration * (double)Math.Max(Loops, 1));
        var loop = Duration > 0 ? Math.Min((int)(running / Duration), Math.Max(Loops, 1) - 1) : 0;
        Apply(Eased(loop, Duration > 0 ? (float)(running / Duration - loop) : 1));
    }

    /// <summary>Makes it ready to play again from the values it first began with; what was killed stays so.</summary>
    internal virtual void Rewind()
    {
        if (!_killed) (_time, _stepsDone, Active) = (0, 0, true);
    }

    protected virtual void Begin() => _apply = _begin!();
    protected virtual void Apply(float share) => _apply!(share);
    protected virtual void LoopEnded(bool backwards) { }

    /// <summary>Who waits goes on even when what was to follow fails.</summary>
    void End(Action? follow)
    {
        Active = false;
        OnEnd();
        try
        {
            follow?.Invoke();
        }
        finally
        {
            _done?.TrySetResult();
        }
    }

    void Show(int loop, float part)
    {
        var share = Eased(loop, part);
        Apply(share);
        _onUpdate?.Invoke(share);
    }

    void Step(int loop)
    {
        Apply(Eased(loop, 1));
        _stepsDone = loop + 1;
        _onStep?.Invoke();
        if (Loops < 0 || _stepsDone < Loops) LoopEnded(backwards: IsBackwards(loop + 1));
    }

    protected bool IsBackwards(int loop) => _yoyo && loop % 2 == 1;

    float Eased(int loop, float part) => _ease(IsBackwards(loop) ? 1 - part : part);

    static bool IsGone(object? thing) => thing switch
    {
        Node node => !node.Alive,
        Component component => !component.Alive || !component.Node.Alive,
        Rect rect => !rect.Node.Alive,
        _ => false,
    };
}
