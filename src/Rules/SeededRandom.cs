namespace Tilewren.Rules;

/// <summary>
/// A small, fast source of chance. The same seed gives the same draws on every machine and version, so
/// whatever was dealt or played with it can be had again. One thread at a time.
/// </summary>
public sealed class SeededRandom(int seed)
{
    ulong _state = (uint)seed;

    /// <summary>Starts over as if newly made with this seed.</summary>
    public void Reset(int seed) => _state = (uint)seed;

    /// <summary>Any number from 0 up to the largest int, fit to seed another source.</summary>
    public int Next() => (int)(Draw() >> 33);

    /// <summary>A number from 0 to <paramref name="bound"/> - 1, each as likely.</summary>
    public int Next(int bound) => (int)((Draw() >> 32) * (ulong)bound >> 32);

    /// <summary>Puts the items in a random order.</summary>
    public void Shuffle<T>(Span<T> items)
    {
        for (var n = items.Length; n > 1; n--)
        {
            var k = Next(n);
            (items[n - 1], items[k]) = (items[k], items[n - 1]);
        }
    }

    ulong Draw()
    {
        var z = _state += 0x9E3779B97F4A7C15;
        z = (z ^ (z >> 30)) * 0xBF58476D1CE4E5B9;
        z = (z ^ (z >> 27)) * 0x94D049BB133111EB;
        return z ^ (z >> 31);
    }
}
