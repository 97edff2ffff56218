namespace Anvil;

/// <summary>All tweens that play.</summary>
public sealed class Tweens
{
    readonly List<Tween> _playing = [];

    /// <summary>Ends the tweens of this target, those inside sequences too. A node and its rectangle are different targets.</summary>
    public void Kill(object target, bool complete = false)
    {
        foreach (var tween in _playing.ToArray())
            if (ReferenceEquals(tween.Target, target) || tween is Sequence sequence && sequence.KillParts(target, complete))
                tween.Kill(complete);
    }

    internal void Add(Tween tween) => _playing.Add(tween);

    internal void Remove(Tween tween) => _playing.Remove(tween);

    internal void Update(float delta, float realDelta)
    {
        // Those made meanwhile begin in the next frame.
        for (int i = 0, count = _playing.Count; i < count && i < _playing.Count; i++)
            try
            {
                _playing[i].Advance(_playing[i].UsesRealTime ? realDelta : delta);
            }
            catch (Exception exception)
            {
                Journal.Exception(exception);
                _playing[i].Kill();
            }
        _playing.RemoveAll(static tween => !tween.Active);
    }
}
