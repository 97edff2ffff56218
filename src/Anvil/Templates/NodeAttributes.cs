using System.Numerics;

namespace Anvil;

/// <summary>The attributes that say where a node is, whatever component it has.</summary>
static class NodeAttributes
{
    const string Wide = "wide-";

    /// <summary>Whether it says where the node is in a wide window. What it leaves out is as usual, so those come last.</summary>
    public static bool IsWide(string name) => name.AsSpan(name.LastIndexOf('.') + 1).StartsWith(Wide);

    /// <summary>Sets it on the node. Answers whether it is one of them.</summary>
    public static bool Set(Node node, string name, string value)
    {
        if (name is "wide-at" or "wide-size" or "wide-pivot" or "wide-anchor" or "wide-inset" or "wide-scale")
        {
            var usual = node.Place;
            node.Place = node.WidePlace ?? usual;
            try
            {
                Set(node, name[Wide.Length..], value);
                node.WidePlace = node.Place;
                return true;
            }
            finally
            {
                node.Place = usual;
            }
        }
        var rect = node.Rect;
        switch (name)
        {
            case "name": node.Name = value; return true;
            case "at": rect.AnchoredPosition = TemplateValue.Vector(value); return true;
            case "size": rect.SizeDelta = TemplateValue.Vector(value); return true;
            case "pivot": rect.Pivot = TemplateValue.Vector(value); return true;
            case "anchor": SetAnchor(rect, value); return true;
            case "inset": SetInset(rect, value); return true;
            case "angle": node.Angle = TemplateValue.Number(value); return true;
            case "active": node.Active = (bool)TemplateValue.Parse(typeof(bool), value); return true;
            case "layer": node.Layer = (int)TemplateValue.Parse(typeof(int), value); return true;
            case "scale":
                node.Scale = value.Contains(',') ? new(TemplateValue.Vector(value), 1) : new(TemplateValue.Number(value));
                return true;
            default: return false;
        }
    }

    static void SetAnchor(Rect rect, string value)
    {
        var (min, max) = value.Contains(',') && TemplateValue.Numbers(value, 4) is var n
            ? (new Vector2(n[0], n[1]), new Vector2(n[2], n[3]))
            : Named(value);
        // A side that begins to stretch is as long as the parent's until told otherwise.
        var size = rect.SizeDelta;
        if (min.X != max.X && rect.AnchorMin.X == rect.AnchorMax.X) size.X = 0;
        if (min.Y != max.Y && rect.AnchorMin.Y == rect.AnchorMax.Y) size.Y = 0;
        (rect.AnchorMin, rect.AnchorMax, rect.SizeDelta) = (min, max, size);
    }

    /// <summary>"top", "bottom-left"; "stretch" both ways, "top-stretch" wide along the top, "left-stretch" high at the left.</summary>
    static (Vector2 Min, Vector2 Max) Named(string value)
    {
        float? x = null, y = null;
        var stretch = false;
        foreach (var word in value.Split('-'))
            switch (word)
            {
                case "left": x = 0; break;
                case "right": x = 1; break;
                case "bottom": y = 0; break;
                case "top": y = 1; break;
                case "center": y ??= 0.5f; break;
                case "stretch": stretch = true; break;
                default: throw new FormatException($"'{value}' is no anchor: write center, top, bottom-left, stretch, top-stretch or x0,y0,x1,y1");
            }
        return stretch
            ? (new(x ?? 0, y ?? 0), new(x ?? 1, y ?? 1))
            : (new(x ?? 0.5f, y ?? 0.5f), new(x ?? 0.5f, y ?? 0.5f));
    }

    /// <summary>Left, top, right and bottom distances from the parent's sides, where the node stretches.</summary>
    static void SetInset(Rect rect, string value)
    {
        var inset = TemplateValue.Numbers(value, 4);
        Vector2 min = rect.OffsetMin, max = rect.OffsetMax;
        bool wide = rect.AnchorMin.X != rect.AnchorMax.X, high = rect.AnchorMin.Y != rect.AnchorMax.Y;
        if (!wide && (inset[0] != 0 || inset[2] != 0) || !high && (inset[1] != 0 || inset[3] != 0))
            throw new FormatException("An inset needs an anchor that stretches that way");
        if (wide) (min.X, max.X) = (inset[0], -inset[2]);
        if (high) (min.Y, max.Y) = (inset[3], -inset[1]);
        (rect.OffsetMin, rect.OffsetMax) = (min, max);
    }
}
