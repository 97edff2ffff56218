namespace WrynFramework;

/// <summary>
/// The framework's one random generator, for choices that need not repeat. Any thread may draw. A game seeds it from its host
/// when it starts, so that a test can play the same game twice.
/// </summary>
public static class RandomHelper
{
    const float precisionFactor = 1 / 65535f;

    static int seed = unchecked((int)DateTime.Now.Ticks);
    static int generators = unchecked((int)DateTime.Now.Ticks * 31);

    public static void Start(int newSeed) => (seed, generators) = (newSeed, ~newSeed);

    /// <summary>A generator of its own for a longer piece of chance. Single draws don't notice it.</summary>
    public static Random NewGenerator() => new(Step(ref generators));

    /// <summary>From min up to, not including, max; min when there is nothing between.</summary>
    public static int Range(int min, int max) => Pick(Step(ref seed), min, max);

    public static long Range(long min, long max)
    {
        var state = Step(ref seed);
        var distance = unchecked(max - min);
        return distance <= 0 ? min : min + Mix(state) % distance;
    }

    /// <summary>From min to max; both can come out.</summary>
    public static float Range(float min, float max) => Pick(Step(ref seed), min, max);

    /// <summary>The same draw for the same seed; the shared generator isn't touched.</summary>
    public static int Range(int min, int max, int newSeed) => Pick(CalSeed(newSeed), min, max);

    public static float Range(float min, float max, int newSeed) => Pick(CalSeed(newSeed), min, max);

    /// <summary>The state that follows another.</summary>
    public static int CalSeed(int inputSeed) => unchecked(inputSeed * 214013 + 2531011);

    static int Step(ref int state)
    {
        while (true)
        {
            var old = Volatile.Read(ref state);
            var next = CalSeed(old);
            if (Interlocked.CompareExchange(ref state, next, old) == old) return next;
        }
    }

    static int Pick(int state, int min, int max)
    {
        var distance = unchecked(max - min);
        return distance <= 0 ? min : min + Mix(state) % distance;
    }

    static float Pick(int state, float min, float max) => max > min ? (max - min) * (precisionFactor * (state >>> 16)) + min : min;

    // The sign bit cancels itself out.
    static int Mix(int state) => state ^ state >> 15;
}
