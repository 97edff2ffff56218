/*
 * Holds the keys of one animated property and writes its value for a given moment into the node,
 * group, graphic or image that has it. The animator asks TargetFrom once for each clip it binds
 * and keeps the answer; after that, Apply runs with this target for each pose and gets its value
 * from At. ReadValue packs the numbers that Apply takes apart, so both must agree on what each
 * component means.
 */
using System.Numerics;

namespace Anvil;

enum Animated { At, Scale, Angle, Alpha, Color, Fill, Active }

/// <summary>How one property of one node changes during a clip.</summary>
sealed record AnimationTrack(string Path, Animated Property, AnimationTrack.Key[] Keys)
{
    /// <param name="Ease">How the value comes here from the key before.</param>
    public readonly record struct Key(float Time, Vector4 Value, Func<float, float> Ease);

    /// <summary>What has the property, seen from the animator's node; null when nothing does.</summary>
    public object? TargetFrom(Node owner)
    {
        var node = Path == "." ? owner : owner.Find(Path);
        // For alpha a Group wins over a Graphic, so a node with both fades through its group.
        return Property switch
        {
            Animated.Alpha => node?.Get<Group>() ?? (object?)node?.Get<Graphic>(),
            Animated.Color => node?.Get<Graphic>(),
            Animated.Fill => node?.Get<Image>(),
            _ => node,
        };
    }

    public void Apply(object target, float time)
    {
        var value = At(time);
        // Property and target type choose the setter together; a pair that no case names changes
        // nothing.
        switch (Property, target)
        {
            case (Animated.At, Node node): node.Rect.AnchoredPosition = value.AsVector2(); break;
            case (Animated.Scale, Node node): node.Scale = new(value.X, value.Y, node.Scale.Z); break;
            case (Animated.Angle, Node node): node.Angle = value.X; break;
            case (Animated.Active, Node node): node.Active = value.X != 0; break;
            case (Animated.Alpha, Group group): group.Alpha = value.X; break;
            case (Animated.Alpha, Graphic graphic): graphic.Color = graphic.Color.WithAlpha(value.X); break;
            case (Animated.Color, Graphic graphic): graphic.Color = new(value.X, value.Y, value.Z, graphic.Color.A); break;
            case (Animated.Fill, Image image): image.Fill = value.X; break;
        }
    }

    public Vector4 At(float time)
    {
        // Ends as the index of the first key later than the time. With keys at 0 and 0.3, time 0.1
        // gives 1 and a share of 0.33 for the ease. Before the first key its value holds, after
        // the last key that one's. There must be at least one key.
        var next = 0;
        while (next < Keys.Length && Keys[next].Time <= time) next++;
        if (next == 0) return Keys[0].Value;
        if (next == Keys.Length || Property == Animated.Active) return Keys[next - 1].Value;
        Key from = Keys[next - 1], to = Keys[next];
        return Vector4.Lerp(from.Value, to.Value, to.Ease((time - from.Time) / (to.Time - from.Time)));
    }

    public static Vector4 ReadValue(Animated property, string text)
    {
        switch (property)
        {
            case Animated.At: return new(TemplateValue.Vector(text), 0, 0);
            case Animated.Scale when text.Contains(','): return new(TemplateValue.Vector(text), 0, 0);
            // One number fills all four components, as in the default case, where a scale of "2"
            // sets both X and Y.
            case Animated.Active: return new((bool)TemplateValue.Parse(typeof(bool), text) ? 1 : 0);
            case Animated.Color:
                var color = Color.Parse(text);
                return new(color.R, color.G, color.B, 0);
            default: return new(TemplateValue.Number(text));
        }
    }
}
