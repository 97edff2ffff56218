namespace Anvil;

/// <summary>Tweens and calls in an order of their own, played as one.</summary>
public sealed class Sequence : Tween
{
    readonly record struct Part(float At, Tween? Tween, Action? Call);

    readonly List<Part> _parts = [];
    readonly HashSet<int> _called = [];
    float _lastStart;
    bool _backwards;

    public Sequence(object? target = null) : base(target, 0) => Ease(Anvil.Ease.Linear);

    /// <summary>Begins when all so far has ended.</summary>
    public Sequence Append(Tween tween) => Insert(Duration, tween);

    /// <summary>Begins together with the last one added.</summary>
    public Sequence Join(Tween tween) => Insert(_lastStart, tween);

    public Sequence Insert(float at, Tween tween)
    {
        Stage.Current.Tweens.Remove(tween);
        tween.Outer = this;
        Add(new(at, tween, null));
        _lastStart = at;
        Duration = MathF.Max(Duration, at + tween.Total);
        return this;
    }

    public Sequence Wait(float seconds)
    {
        _lastStart = Duration;
        Duration += seconds;
        return this;
    }

    public Sequence Call(Action action) => Call(Duration, action);

    public Sequence Call(float at, Action action)
    {
        Add(new(at, null, action));
        Duration = MathF.Max(Duration, at);
        return this;
    }

    internal override void Claim(double time)
    {
        base.Claim(time);
        foreach (var part in _parts) part.Tween?.Claim(time - Delay - part.At);
    }

    /// <summary>The parts end one by one; when nothing is left to change, so does the whole.</summary>
    internal override bool Release(object target, Property property, long before, bool complete = false)
    {
        if (base.Release(target, property, before, complete)) return true;
        var found = false;
        foreach (var part in _parts) found |= part.Tween?.Release(target, property, before, complete) == true;
        if (found && _parts.TrueForAll(static p => p.Tween is not { Active: true })) Kill(complete);
        return found;
    }

    internal override bool Changes(object target, Property property) =>
        Active && (base.Changes(target, property) || _parts.Exists(part => part.Tween?.Changes(target, property) == true));

    internal override void Rewind()
    {
        base.Rewind();
        RewindParts();
    }

    protected override void Begin() { }

    protected override void Apply(float share)
    {
        var now = share * Duration;
        if (_backwards)
        {
            // Later parts go back to their start first; those that still stand at their end leave their target alone.
            for (var i = _parts.Count - 1; i >= 0; i--)
                if (_parts[i] is { Tween: { } done, At: var from } && now <= from + done.Total) done.Seek(now - from);
            return;
        }
        for (var i = 0; i < _parts.Count && Active; i++)
        {
            var (at, tween, call) = _parts[i];
            if (at > now) break;
            tween?.Goto(now - at);
            if (call is not null && _called.Add(i)) call();
        }
    }

    protected override void LoopEnded(bool backwards)
    {
        _backwards = backwards;
        if (!backwards) RewindParts();
    }

    protected override void OnEnd()
    {
        foreach (var part in _parts) part.Tween?.Kill();
    }

    void RewindParts()
    {
        _called.Clear();
        foreach (var part in _parts) part.Tween?.Rewind();
    }

    /// <summary>Keeps the parts in the order of their beginning; equal ones as they were added.</summary>
    void Add(Part part)
    {
        var at = _parts.Count;
        while (at > 0 && _parts[at - 1].At > part.At) at--;
        _parts.Insert(at, part);
    }
}
