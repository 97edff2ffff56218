using System.Numerics;
using Anvil;

namespace WrynFramework;

public static partial class CustomExtensions
{
    public static void SetLocalPos(this Node node, Vector3 pos) => node.LocalPosition = pos;
    public static void SetPos(this Node node, Vector3 pos) => node.Position = pos;
    public static void SetAngle(this Node node, Vector3 angle) => node.Angles = angle;

    public static void SetX(this Node node, float x) => node.Position = node.Position with { X = x };
    public static void SetY(this Node node, float y) => node.Position = node.Position with { Y = y };
    public static void SetZ(this Node node, float z) => node.Position = node.Position with { Z = z };
    public static void SetLocalX(this Node node, float x) => node.LocalPosition = node.LocalPosition with { X = x };
    public static void SetLocalY(this Node node, float y) => node.LocalPosition = node.LocalPosition with { Y = y };
    public static void SetLocalZ(this Node node, float z) => node.LocalPosition = node.LocalPosition with { Z = z };

    /// <summary>Turns about the upright axis to face the point; its height doesn't count.</summary>
    public static void LookAtXZ(this Node node, Vector3 target)
    {
        var way = target - node.Position;
        node.Angles = new(0, Helper.Radian2Angle(MathF.Atan2(way.X, way.Z)), 0);
    }

    /// <summary>Back to the parent's origin, always in the parent's space.</summary>
    public static void ResetTrans(this Node node, float scaleRate = 1, bool local = true)
    {
        node.LocalPosition = node.Angles = Vector3.Zero;
        node.Scale = new(scaleRate);
    }

    public static void ResetTrs(this Node node) => node.ResetTrans();
    public static void ResetLocalPos(this Node node) => node.LocalPosition = Vector3.Zero;
    public static void ResetLocalAngle(this Node node) => node.Angles = Vector3.Zero;

    /// <summary>Hides by scale, so that the components stay awake.</summary>
    public static void SetActive_Ex(this Node node, bool active) => node.Scale = active ? Vector3.One : Vector3.Zero;

    /// <summary>Takes the node and all below it, level by level, inactive ones too.</summary>
    public static void IterateSceneNode(this Node node, Action<Node>? handle)
    {
        var queue = new Queue<Node>([node]);
        while (queue.TryDequeue(out var next))
        {
            foreach (var child in next.Children) queue.Enqueue(child);
            handle?.Invoke(next);
        }
    }

    public static void SetAllLayer(this Node node, int layer) => node.IterateSceneNode(each => each.Layer = layer);

    public static List<Node> GetChildTrsList(this Node node) => [.. node.Children];

    /// <summary>Finds a node below by its exact name: first among the children, then below each of them.</summary>
    public static Node? FindFunc(this Node node, string name, bool fullMatch = true, bool ignoreCase = false)
    {
        if (node.Find(name) is { } found) return found;
        foreach (var child in node.Children)
            if (child.FindFunc(name) is { } deeper) return deeper;
        return null;
    }

    public static M? FindWithSubString<M>(this Node node, string name, bool fullMatch = true, bool ignoreCase = false) where M : class =>
        node.FindFunc(name, fullMatch, ignoreCase)?.Get<M>();

    public static M AddMissingComponent<M>(this Node node) where M : Component, new() => node.GetOrAdd<M>();

    /// <summary>The size on the screen of what the node itself shows.</summary>
    public static Vector3 GetMeshSize(this Node node) => node.Get<Graphic>() is { } graphic ? Box(graphic).Size : Vector3.Zero;

    /// <summary>The middle of what the node and those below it show; its own place when that is nothing.</summary>
    public static Vector3 GetMeshCenter(this Node node)
    {
        var centers = node.GetBelow<Graphic>().ConvertAll(graphic => Box(graphic).Center);
        return centers.Count == 0 ? node.Position : centers.Aggregate(Vector3.Add) / centers.Count;
    }

    static (Vector3 Center, Vector3 Size) Box(Graphic graphic)
    {
        var (node, low, high) = (graphic.Node, graphic.Node.Rect.Min, graphic.Node.Rect.Max);
        Vector2[] corners = [node.ToWorld(low), node.ToWorld(high), node.ToWorld(new(low.X, high.Y)), node.ToWorld(new(high.X, low.Y))];
        Vector2 min = corners.Aggregate(Vector2.Min), max = corners.Aggregate(Vector2.Max);
        return (new((min + max) / 2, node.Position.Z), new(max - min, 0));
    }
}
