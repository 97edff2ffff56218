/*
 * Builds ready-made tweens for scale, alpha, position, text, scrolling and timers out of the Anvil
 * primitives. Methods that take a start value write it to the target at once and then return the
 * tween, so that callers can chain or await it. Motions of several steps are put together in a
 * Sequence. The class keeps no state of its own: what changes is the target, or whatever the
 * callbacks touch.
 */
using System.Numerics;
using Anvil;

namespace WrynFramework;

/// <summary>The motions that screens share. Each plays by itself and can be changed or awaited.</summary>
public static partial class TweenKitHelper
{
    public static Tween DoScale(this Node target, float dstValue, float duration) => target.ScaleTo(dstValue, duration);

    public static Tween DoScaleFromTo(this Node target, float orgValue, float dstValue, float duration)
    {
        // Set at the call and not when the tween begins, so the node jumps even if the tween is
        // queued behind others.
        target.Scale = new(orgValue);
        return target.ScaleTo(dstValue, duration);
    }

    /// <summary>Swells and shrinks.</summary>
    /// <param name="loop">How often; -1 for ever.</param>
    public static Tween DoBreathScale(this Node target, float dstValue, float duration, int loop)
    {
        // The swing runs between 1 and dstValue, whatever scale the node had before.
        target.Scale = Vector3.One;
        return target.ScaleTo(dstValue, duration).Repeat(loop, yoyo: true);
    }

    /// <summary>
    /// Unlike DoBreathScale, this sets no starting value, so the swing begins at the alpha the
    /// image has.
    /// </summary>
    public static Tween DoBreathAlpha(this Graphic image, float dstValue, float duration, int loop) =>
        image.FadeTo(dstValue, duration).Repeat(loop, yoyo: true);

    /// <summary>Brings a dialog's content in, or takes it out; only the former gives its tween back.</summary>
    public static Tween? DoPopAnim(this Node target, bool show, float duration, Action? callback = null)
    {
        if (show)
        {
            target.Scale = new(0.6f);
            return target.ScaleTo(1, duration).Ease(Ease.OutBack).Then(callback);
        }
        // The group is optional: without one the content only shrinks.
        target.Get<Group>()?.FadeTo(0, duration);
        target.ScaleTo(0.6f, duration).Then(callback);
        // The fade and the shrinking already run by themselves; a caller learns of the end only
        // through the callback.
        return null;
    }

    /// <summary>Jumps up in size and settles like a spring.</summary>
    public static Sequence DoScalePop(this Node target, float scaleUp, float duration)
    {
        // Read before any tween runs, since the second step must return to it. With scale 1,
        // scaleUp 1.2 and duration 1, it grows to 1.2 in 0.45 seconds and settles at 1 in 0.55.
        var scale = target.Scale;
        return new Sequence(target)
            .Append(target.ScaleTo(scale * scaleUp, 0.45f * duration).Ease(Ease.Back(1.2f)))
            .Append(target.ScaleTo(scale, 0.55f * duration).Ease(Ease.Elastic(0.8f, 0.3f)));
    }

    /// <summary>Comes up from below to where it stands now, and can be used when it is there.</summary>
    public static Sequence DoBounceInFromBelow(
        this Node target, float offsetY, float duration, bool interactable, Action? onStart = null, Action? onMoveComplete = null, Action? onComplete = null)
    {
        // Older moves must stop before the place is read and shifted, or they would go on writing
        // it against the new one.
        target.StopTweens(Property.Place);
        var end = target.LocalPosition;
        target.LocalPosition = end with { Y = end.Y - offsetY };
        var group = target.Get<Group>();
        if (group is not null) (group.Alpha, group.Interactable) = (0, false);

        var sequence = new Sequence(target).Append(target.MoveLocalTo(end, duration).Ease(Ease.OutBack).Then(onMoveComplete));
        // Joined to the move, so the content is fully opaque after 60 percent of the way.
        if (group is not null) sequence.Join(group.FadeTo(1, 0.6f * duration));
        sequence.OnStart(onStart).Then(() =>
        {
            // Input stays off until the whole sequence ends, and is restored before onComplete,
            // which may then rely on it.
            if (group is not null) group.Interactable = interactable;
            onComplete?.Invoke();
        });
        return sequence;
    }

    public static Tween DoFloat(float from, float to, float duration, Action<float> onUpdate) => Moves.Value(from, to, duration, onUpdate);

    public static Tween DoMoveTo(this Node target, Vector3 pos, float time) => target.MoveTo(pos, time);

    public static Tween DoMoveFromTo(this Node target, Vector3 from, Vector3 to, float time)
    {
        target.Position = from;
        return target.MoveTo(to, time);
    }

    public static Tween DoLocalMoveFromTo(this Node target, Vector3 from, Vector3 to, float time)
    {
        target.LocalPosition = from;
        return target.MoveLocalTo(to, time);
    }

    /// <summary>Writes the text letter by letter.</summary>
    /// <param name="speed">Seconds for a letter.</param>
    public static Tween? DoText(this Label? label, string? context, float speed)
    {
        if (label is null || string.IsNullOrEmpty(context)) return null;
        label.Text = "";
        // The clamp keeps the slice inside the text when an ease overshoots. "Hello" at speed 0.1
        // takes 0.5 seconds; halfway, 2.5 rounds to the even 2 and shows "He".
        return new Tween(label, Property.Text, context.Length * speed, () => t => label.Text = context[..(int)MathF.Round(Math.Clamp(t, 0, 1) * context.Length)]);
    }

    /// <summary>Counts the shown number up or down.</summary>
    public static Tween DoNum(this MyRichLabel txt, int curScore, int targetScore, Action? callBack, float time) =>
        new Tween(txt, Property.Text, time, () => t => txt.Text = $"{(int)MathF.Round(curScore + (targetScore - curScore) * t)}").Then(callBack);

    public static Sequence DoSequence() => new();

    public static Tween Delay(float time, Action? call, object? link = null) => Moves.Call(time, call).With(link);

    /// <summary>Calls again and again in real time.</summary>
    /// <param name="isImmeExecute">Whether to call now, too.</param>
    public static Tween AddTimer(int loop, float intervalTime, Action? call, object? link = null, bool isImmeExecute = false)
    {
        // This call comes on top of those made by the steps, and before the tween exists.
        if (isImmeExecute) call?.Invoke();
        // The tween's value is ignored; it only measures the interval, and OnStep makes the calls.
        return Moves.Value(0, 1, intervalTime, static _ => { }).Repeat(loop).InRealTime().OnStep(call).With(link);
    }

    public static Tween DoScrollHorizontal(this ScrollView view, float endValue, float duration) => new(view, Property.Scroll, duration, () =>
    {
        // Read when the tween asks for its setter, not when this method is called. From 100 to
        // 300, t = 0.25 gives 150; Y is left alone.
        var from = view.Position.X;
        return t => view.Position = view.Position with { X = from + (endValue - from) * t };
    });

    public static Tween DoScrollVertical(this ScrollView view, float endValue, float duration) => new(view, Property.Scroll, duration, () =>
    {
        var from = view.Position.Y;
        return t => view.Position = view.Position with { Y = from + (endValue - from) * t };
    });
}
