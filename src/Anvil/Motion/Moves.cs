using System.Numerics;

namespace Anvil;

/// <summary>The motions that nodes, rectangles and what is drawn on them can make.</summary>
public static class Moves
{
    /// <summary>Ends the tweens of this node, all or those of a property, where they are. A new tween does so for its like by itself.</summary>
    public static void StopTweens(this Node node, Property property = Property.All) => Stage.Current.Tweens.Kill(node, property);

    /// <summary>The same for a component.</summary>
    public static void StopTweens(this Component component, Property property = Property.All) => Stage.Current.Tweens.Kill(component, property);

    /// <summary>Counts a number up or down; not bound to anything.</summary>
    public static Tween Value(float from, float to, float duration, Action<float> update) =>
        new(null, duration, () => t => update(from + (to - from) * t));

    /// <summary>The same for people to read: each number lays out a text anew, and more than two dozen a second can't be read.</summary>
    public static Tween Count(int from, int to, float duration, Action<int> update) =>
        Value(from, to, duration, value => update((int)MathF.Round(value))).Ease(Ease.Steps((int)MathF.Ceiling(24 * duration)));

    /// <summary>Calls after a while of game time.</summary>
    public static Tween Call(float delay, Action? action) => new Tween(null, delay, () => static _ => { }).Then(action);

    public static Tween MoveTo(this Node node, Vector3 place, float duration) =>
        new(node, Property.Place, duration, () => { var from = node.Position; return t => node.Position = Vector3.Lerp(from, place, t); });

    /// <summary>The same to where another node is by then.</summary>
    public static Tween MoveTo(this Node node, Node target, float duration) =>
        new(node, Property.Place, duration, () => { var from = node.Position; return t => node.Position = Vector3.Lerp(from, target.Position, t); });

    public static Tween MoveLocalTo(this Node node, Vector3 place, float duration) =>
        new(node, Property.Place, duration, () => { var from = node.LocalPosition; return t => node.LocalPosition = Vector3.Lerp(from, place, t); });

    public static Tween MoveLocalXTo(this Node node, float x, float duration) => new(node, Property.X, duration, () =>
    {
        var from = node.LocalPosition.X;
        return t => node.LocalPosition = node.LocalPosition with { X = from + (x - from) * t };
    });

    public static Tween MoveLocalYTo(this Node node, float y, float duration) => new(node, Property.Y, duration, () =>
    {
        var from = node.LocalPosition.Y;
        return t => node.LocalPosition = node.LocalPosition with { Y = from + (y - from) * t };
    });

    public static Tween ScaleTo(this Node node, float scale, float duration) => node.ScaleTo(new Vector3(scale), duration);

    public static Tween ScaleTo(this Node node, Vector3 scale, float duration) =>
        new(node, Property.Scale, duration, () => { var from = node.Scale; return t => node.Scale = Vector3.Lerp(from, scale, t); });

    /// <summary>Turns to the angle by the shorter way.</summary>
    public static Tween TurnTo(this Node node, float angle, float duration) => new(node, Property.Angle, duration, () =>
    {
        var from = node.Angle;
        var way = MathF.IEEERemainder(angle - from, 360);
        return t => node.Angle = from + way * t;
    });

    /// <summary>Turns about all three axes by so much, full turns included.</summary>
    public static Tween TurnBy(this Node node, Vector3 angles, float duration) =>
        new(node, Property.Angle, duration, () => { var from = node.Angles; return t => node.Angles = from + angles * t; });

    /// <summary>Moves through the points on a smooth curve, at an even speed.</summary>
    public static Tween MoveAlong(this Node node, IReadOnlyList<Vector3> points, float duration, bool local = false) =>
        new(node, Property.Place, duration, () =>
        {
            var path = new SmoothPath(local ? node.LocalPosition : node.Position, points);
            return t =>
            {
                if (local) node.LocalPosition = path.At(t);
                else node.Position = path.At(t);
            };
        });

    /// <summary>Shakes the node about its place and brings it back.</summary>
    /// <param name="vibrato">How many times it swings in a second.</param>
    /// <param name="randomness">How far the direction strays, in degrees.</param>
    public static Tween Shake(this Node node, Vector3 strength, float duration, int vibrato = 10, float randomness = 90, bool fade = true) =>
        Swinging(node, Property.Place, duration, () => node.LocalPosition, place => node.LocalPosition = place, () =>
        {
            var swings = new Vector3[Math.Max(2, (int)(vibrato * duration))];
            var angle = Stage.Current.Host.Random.NextSingle() * MathF.Tau;
            for (var i = 0; i < swings.Length - 1; i++)
            {
                angle += MathF.PI + (Stage.Current.Host.Random.NextSingle() * 2 - 1) * randomness * MathF.PI / 180;
                var reach = fade ? 1 - (float)i / swings.Length : 1;
                swings[i] = new Vector3(strength.X * MathF.Cos(angle), strength.Y * MathF.Sin(angle), 0) * reach;
            }
            return swings;
        });

    /// <summary>Pushes the scale out and lets it swing back like a spring.</summary>
    /// <param name="elasticity">How far it swings beyond its rest, from 0 to 1.</param>
    public static Tween PunchScale(this Node node, Vector3 punch, float duration, int vibrato = 10, float elasticity = 1) =>
        Swinging(node, Property.Scale, duration, () => node.Scale, scale => node.Scale = scale, () => Punches(punch, duration, vibrato, elasticity));

    public static Tween MoveTo(this Rect rect, Vector2 anchoredPosition, float duration) => new(rect.Node, Property.Place, duration, () =>
    {
        var from = rect.AnchoredPosition;
        return t => rect.AnchoredPosition = Vector2.Lerp(from, anchoredPosition, t);
    });

    public static Tween SizeTo(this Rect rect, Vector2 sizeDelta, float duration) =>
        new(rect.Node, Property.Size, duration, () => { var from = rect.SizeDelta; return t => rect.SizeDelta = Vector2.Lerp(from, sizeDelta, t); });

    public static Tween FadeTo(this Graphic graphic, float alpha, float duration) => new(graphic, Property.Alpha, duration, () =>
    {
        var from = graphic.Color.A;
        return t => graphic.Color = graphic.Color.WithAlpha(from + (alpha - from) * t);
    });

    public static Tween FadeTo(this Group group, float alpha, float duration) =>
        new(group, Property.Alpha, duration, () => { var from = group.Alpha; return t => group.Alpha = from + (alpha - from) * t; });

    public static Tween FillTo(this Image image, float amount, float duration) =>
        new(image, Property.Fill, duration, () => { var from = image.Fill; return t => image.Fill = from + (amount - from) * t; });

    /// <summary>Adds swings to what a value is when they begin. Ended early they leave it at rest, unless somebody else has set it.</summary>
    static Tween Swinging(Node node, Property property, float duration, Func<Vector3> get, Action<Vector3> set, Func<Vector3[]> makeSwings)
    {
        Vector3? rest = null, last = null;
        return new Tween(node, property, duration, () =>
        {
            rest = get();
            var swings = makeSwings();
            return t =>
            {
                set(rest.Value + Swing(swings, t));
                last = get();
            };
        }).Ease(Anvil.Ease.Linear).OnKill(() =>
        {
            if (rest is { } value && get() == last) set(value);
        });
    }

    static Vector3[] Punches(Vector3 punch, float duration, int vibrato, float elasticity)
    {
        var swings = new Vector3[Math.Max(2, (int)(vibrato * duration))];
        for (var i = 0; i < swings.Length - 1; i++)
            swings[i] = punch * (1 - (float)i / swings.Length) * (i % 2 == 0 ? 1 : -elasticity);
        return swings;
    }

    /// <summary>From rest through all swings, the last of which is rest again.</summary>
    static Vector3 Swing(Vector3[] swings, float t)
    {
        var at = Math.Clamp(t, 0, 1) * swings.Length;
        var i = Math.Min((int)at, swings.Length - 1);
        return Vector3.Lerp(i == 0 ? Vector3.Zero : swings[i - 1], swings[i], Anvil.Ease.OutQuad(at - i));
    }
}
