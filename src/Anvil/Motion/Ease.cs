namespace Anvil;

/// <summary>How a motion spends its time: each takes the share of time gone by and gives the share of the way.</summary>
public static class Ease
{
    public static readonly Func<float, float> Linear = t => t;
    public static readonly Func<float, float> InSine = t => 1 - MathF.Cos(t * MathF.PI / 2);
    public static readonly Func<float, float> OutSine = t => MathF.Sin(t * MathF.PI / 2);
    public static readonly Func<float, float> InOutSine = t => (1 - MathF.Cos(t * MathF.PI)) / 2;
    public static readonly Func<float, float> InQuad = t => t * t;
    public static readonly Func<float, float> OutQuad = Out(InQuad);
    public static readonly Func<float, float> InOutQuad = InOut(InQuad);
    public static readonly Func<float, float> InCubic = t => t * t * t;
    public static readonly Func<float, float> OutCubic = Out(InCubic);
    public static readonly Func<float, float> InOutCubic = InOut(InCubic);
    public static readonly Func<float, float> InQuint = t => t * t * t * t * t;
    public static readonly Func<float, float> OutQuint = Out(InQuint);
    public static readonly Func<float, float> InOutQuint = InOut(InQuint);
    public static readonly Func<float, float> OutBack = Back(1.70158f);
    public static readonly Func<float, float> InBack = Out(OutBack);
    public static readonly Func<float, float> OutElastic = Elastic(1, 0.3f);
    public static readonly Func<float, float> OutBounce = Bounce;

    /// <summary>Runs past the end and comes back; how far is the overshoot's to say.</summary>
    public static Func<float, float> Back(float overshoot) => t =>
    {
        t -= 1;
        return 1 + t * t * ((overshoot + 1) * t + overshoot);
    };

    /// <summary>Swings around the end like a spring.</summary>
    public static Func<float, float> Elastic(float amplitude, float period)
    {
        var full = MathF.Max(amplitude, 1);
        var lead = amplitude < 1 ? period / 4 : period / MathF.Tau * MathF.Asin(1 / amplitude);
        return t => t <= 0 ? 0 : t >= 1 ? 1 : full * MathF.Pow(2, -10 * t) * MathF.Sin((t - lead) * MathF.Tau / period) + 1;
    }

    /// <summary>In so many jumps, for what costs more to change than to move.</summary>
    public static Func<float, float> Steps(int count) => t => MathF.Ceiling(t * count) / count;

    /// <summary>The name that templates use, such as "OutBack".</summary>
    public static Func<float, float>? Named(string name) =>
        typeof(Ease).GetField(name)?.GetValue(null) as Func<float, float>;

    static Func<float, float> Out(Func<float, float> ease) => t => 1 - ease(1 - t);

    static Func<float, float> InOut(Func<float, float> ease) =>
        t => t < 0.5f ? ease(2 * t) / 2 : 1 - ease(2 - 2 * t) / 2;

    static float Bounce(float t)
    {
        const float step = 1 / 2.75f, gravity = 7.5625f;
        return t < step ? gravity * t * t
            : t < 2 * step ? gravity * (t -= 1.5f * step) * t + 0.75f
            : t < 2.5f * step ? gravity * (t -= 2.25f * step) * t + 0.9375f
            : gravity * (t -= 2.625f * step) * t + 0.984375f;
    }
}
