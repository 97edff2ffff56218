namespace Anvil;

/// <summary>All tweens that play.</summary>
public sealed class Tweens
{
    readonly List<Tween> _playing = [];
    long _made;

    /// <summary>
    /// Ends what changes this of the target, in sequences too. Mostly there is no need: a new tween takes the place of its like.
    /// </summary>
    public void Kill(object target, Property property = Property.All, bool complete = false)
    {
        for (int i = 0, count = _playing.Count; i < count; i++) _playing[i].Release(target, property, long.MaxValue, complete);
    }

    /// <summary>Whether something changes this of the target now, or is about to.</summary>
    public bool Change(object target, Property property) => _playing.Exists(tween => tween.Changes(target, property));

    internal void MakeWay(Tween next)
    {
        for (int i = 0, count = _playing.Count; i < count; i++)
            if (_playing[i] != next.Whole) _playing[i].Release(next.Target!, next.Property, next.Number);
    }

    internal long Add(Tween tween)
    {
        _playing.Add(tween);
        return ++_made;
    }

    internal void Remove(Tween tween) => _playing.Remove(tween);

    internal void Update(float delta, float realDelta)
    {
        // Who set a value and then made a tween must not see an older tween set it again: those make way before anything moves.
        for (var i = 0; i < _playing.Count; i++) Try(_playing[i], static (tween, step) => tween.ClaimNext(step));
        var claimed = _playing.Count;
        // Those made meanwhile begin in the next frame.
        for (int i = 0, count = _playing.Count; i < count && i < _playing.Count; i++)
        {
            for (; claimed < _playing.Count; claimed++) Try(_playing[claimed], static (tween, _) => tween.ClaimNext(0));
            Try(_playing[i], static (tween, step) => tween.Advance(step));
        }
        _playing.RemoveAll(static tween => !tween.Active);

        void Try(Tween tween, Action<Tween, float> call)
        {
            try
            {
                call(tween, tween.UsesRealTime ? realDelta : delta);
            }
            catch (Exception exception)
            {
                Journal.Exception(exception);
                tween.Kill();
            }
        }
    }
}
