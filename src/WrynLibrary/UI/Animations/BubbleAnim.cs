using System.Numerics;
using Anvil;

namespace WrynFramework;

/// <summary>Motions of the size, as of something soft.</summary>
public static class BubbleAnim
{
    static readonly Dictionary<(object, string), Tween> s_AllTweenMap = new(50);

    public static Sequence PlayPopAction(Node transform, float duration)
    {
        var scale = transform.Scale;
        return new Sequence(transform).Append(transform.ScaleTo(scale * 1.2f, 0.6f * duration)).Append(transform.ScaleTo(scale, 0.4f * duration));
    }

    /// <summary>Wobbles like jelly, less and less.</summary>
    /// <param name="circle">How many half swings.</param>
    public static Tween PlayBubbleAction(Node transform, float duration, float circle, int loop)
    {
        var scale = transform.Scale;
        return new Tween(transform, Property.Scale, duration, () => t =>
        {
            var swing = MathF.Sin(t * circle * MathF.PI) * (1 - t) * 0.1f;
            transform.Scale = scale + new Vector3(swing, -swing, 0);
        }).Repeat(loop);
    }

    public static Tween PlayBubbleAction2(Node transform, float duration, float delay, int loop)
    {
        var scale = transform.Scale;
        var spring = Ease.Elastic(0.1f, 0.3f);
        return new Sequence(transform)
            .Wait(MathF.Max(delay, 0))
            .Append(transform.ScaleTo(scale * 1.1f, duration).Ease(spring))
            .Append(transform.ScaleTo(scale, duration).Ease(spring))
            .Repeat(loop);
    }

    public static Tween PlayBreathEffect(Node transform, float duration, int loop)
    {
        var scale = transform.Scale;
        transform.Scale = scale * 0.9f;
        return new Sequence(transform)
            .Append(transform.ScaleTo(scale * 1.1f, duration).Ease(Ease.InOutSine))
            .Wait(0.2f * duration)
            .Append(transform.ScaleTo(scale * 0.9f, duration).Ease(Ease.InOutSine))
            .Repeat(loop);
    }

    /// <summary>Gives an object a tween of a name, in place of the one it had.</summary>
    /// <param name="complate">Whether the old one jumps to its end.</param>
    public static void playTweenToTarget(object target, Tween tween, string name, bool complate)
    {
        if (s_AllTweenMap.Remove((target, name), out var old)) old.Kill(complate);
        s_AllTweenMap[(target, name)] = tween;
        // Nobody else would let go of the object.
        tween.Then(Forget).OnKill(Forget);

        void Forget()
        {
            if (s_AllTweenMap.GetValueOrDefault((target, name)) == tween) s_AllTweenMap.Remove((target, name));
        }
    }
}
