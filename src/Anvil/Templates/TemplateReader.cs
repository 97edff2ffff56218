using System.Reflection;
using System.Xml;
using System.Xml.Linq;

namespace Anvil;

/// <summary>A component that has more to say in a template than attributes can hold.</summary>
interface IReadsContent
{
    /// <summary>Reads the elements inside the component's own. What it throws is reported with the line.</summary>
    void ReadContent(XElement content, TemplateReader reader);
}

/// <summary>
/// Makes the node tree of one template. What is wrong is reported with file and line and left out; the rest stands.
/// </summary>
sealed class TemplateReader
{
    readonly string _file;
    readonly Assets _assets;
    readonly Action<string> _report;
    readonly List<(XObject Source, Action Link)> _links = [];
    Node _root = null!;

    TemplateReader(string file, Assets assets, Action<string> report) => (_file, _assets, _report) = (file, assets, report);

    /// <summary>Null when the file is no XML at all.</summary>
    public static Node? Read(string file, string name, byte[] xml, Assets assets, Action<string> report)
    {
        var reader = new TemplateReader(file, assets, report);
        try
        {
            using var stream = new MemoryStream(xml);
            var element = XDocument.Load(stream, LoadOptions.SetLineInfo).Root!;
            reader.Make(element, null, name);
            // References may point forward: they are set when all nodes are there.
            foreach (var (source, link) in reader._links) reader.Try(source, link);
            return reader._root;
        }
        catch (XmlException exception)
        {
            report($"{reader._file}:{exception.LineNumber}: {exception.Message}");
            return null;
        }
    }

    /// <summary>Does something once all nodes are there.</summary>
    public void Later(XObject source, Action action) => _links.Add((source, action));

    /// <summary>Does something, and reports with the line of its source when it fails.</summary>
    public void Try(XObject source, Action action)
    {
        try
        {
            action();
        }
        catch (Exception exception)
        {
            if (exception is TargetInvocationException { InnerException: { } inner }) exception = inner;
            Report(source, exception.Message);
        }
    }

    void Report(XObject source, string problem) => _report($"{_file}:{((IXmlLineInfo)source).LineNumber}: {problem}");

    /// <summary>The node at a path: "a/b" below the given one, "/a/b" below the template's root, "." the given one itself.</summary>
    public Node Find(Node from, string path) =>
        (path == "." ? from : path == "/" ? _root : path.StartsWith('/') ? _root.Find(path[1..]) : from.Find(path))
        ?? throw new FormatException($"There is no node '{path}' here");

    /// <summary>Makes a node with all inside it. A parent is missing only for the template's root.</summary>
    void Make(XElement element, Node? parent, string name)
    {
        var (node, inside) = element.Name.LocalName == "Use" ? Include(element, parent, name) : Single(element, parent, name);
        foreach (var child in element.Elements())
            if (char.IsUpper(child.Name.LocalName[0])) Make(child, inside, child.Name.LocalName);
            else Try(child, () => AddComponent(child, node));
    }

    (Node Node, Node Inside) Single(XElement element, Node? parent, string name)
    {
        var node = new Node(name, parent);
        if (parent is null) _root = node;
        var plain = element.Name.LocalName == "Node";
        Component? component = null;
        if (!plain) Try(element, () => component = node.Add(Create(element)));
        var attributes = Ordered(element).ToLookup(static attribute => NodeAttributes.IsWide(attribute.Name.LocalName));
        foreach (var attribute in attributes[false]) Try(attribute, () => Take(attribute));
        if (component is Image image && element.Attribute("size") is null && node.Rect.AnchorMin == node.Rect.AnchorMax) image.SetNativeSize();
        foreach (var attribute in attributes[true]) Try(attribute, () => Take(attribute));
        return (node, node);

        void Take(XAttribute attribute)
        {
            if (NodeAttributes.Set(node, attribute.Name.LocalName, attribute.Value)) return;
            // Members of an unknown component are not reported one by one.
            if (plain || component is not null && !Set(component, attribute, attribute.Name.LocalName)) throw Unknown(attribute);
        }
    }

    /// <summary>Puts in another template, and finds the node in it that the element's own children go to.</summary>
    (Node Node, Node Inside) Include(XElement element, Node? parent, string name)
    {
        var template = element.Attribute("template")?.Value ?? "";
        var prototype = _assets.Template(template);
        if (_assets.IsPlaceholder(prototype)) Report(element, $"There is no template '{template}', or it uses itself");
        var node = prototype.Clone(parent);
        if (parent is null) (_root, node.Name) = (node, name);
        var inside = node;
        foreach (var attribute in Ordered(element))
            Try(attribute, () =>
            {
                var path = attribute.Name.LocalName;
                if (path == "template") return;
                if (path == "into") { inside = Find(node, attribute.Value); return; }
                var dot = path.LastIndexOf('.');
                var target = dot < 0 ? node : FindInner(node, path[..dot]) ?? throw new FormatException($"'{template}' has no node '{path[..dot]}'");
                var member = path[(dot + 1)..];
                if (NodeAttributes.Set(target, member, attribute.Value)) return;
                foreach (var component in target.Components)
                    if (Set(component, attribute, member)) return;
                throw Unknown(attribute);
            });
        return (node, inside);
    }

    void AddComponent(XElement element, Node node)
    {
        var component = node.Add(Create(element));
        foreach (var attribute in element.Attributes())
            Try(attribute, () => { if (!Set(component, attribute, attribute.Name.LocalName)) throw Unknown(attribute); });
        if (component is IReadsContent content) content.ReadContent(element, this);
        else if (element.HasElements) throw new FormatException($"'{element.Name}' is a component: put nodes beside it, not inside");
    }

    static Component Create(XElement element) =>
        Templates.Find(element.Name.LocalName) is { } type ? ComponentType.Of(type).Create()
        : throw new FormatException($"There is no component '{element.Name}'");

    /// <summary>Sets a member by its name. Answers whether there is one.</summary>
    bool Set(Component component, XAttribute source, string name)
    {
        if (name == "enabled")
        {
            component.Enabled = (bool)TemplateValue.Parse(typeof(bool), source.Value);
            return true;
        }
        if (ComponentType.Of(component.GetType()).Find(name) is not { } member) return false;
        var part = ComponentType.Part(member.Type) ?? member.Type;
        if (part == typeof(Node) || part.IsAssignableTo(typeof(Component)))
            Later(source, () => member.Set(component, TemplateValue.Parse(member.Type, source.Value, (type, path) => Reference(component.Node, type, path))));
        else member.Set(component, TemplateValue.Parse(member.Type, source.Value, (type, asset) => Asset(source, type, asset)));
        return true;
    }

    object Reference(Node from, Type type, string path)
    {
        var node = path.StartsWith("template:") ? _assets.Template(path[9..]) : Find(from, path);
        if (type == typeof(Node)) return node;
        foreach (var component in node.Components)
            if (type.IsInstanceOfType(component)) return component;
        throw new FormatException($"The node '{path}' has no {type.Name}");
    }

    /// <summary>The asset, or what stands in for it, so that the lack is seen.</summary>
    public IAsset Asset(XObject source, Type type, string name)
    {
        var asset = _assets.Get(type, name);
        if (_assets.IsPlaceholder(asset)) Report(source, $"There is no {type.Name} '{name}'");
        return asset;
    }

    /// <summary>Anchors before what is counted from them, and wide places after the usual ones.</summary>
    static IEnumerable<XAttribute> Ordered(XElement element) => element.Attributes()
        .OrderBy(static a => NodeAttributes.IsWide(a.Name.LocalName))
        .ThenBy(static a => a.Name.LocalName is var name && name.EndsWith("anchor") ? 0 : name.EndsWith("pivot") ? 1 : name.EndsWith("size") ? 2 : 3);

    static Node? FindInner(Node node, string name)
    {
        foreach (var child in node.Children)
            if (child.Name.AsSpan().TrimStart("+@").SequenceEqual(name)) return child;
        foreach (var child in node.Children)
            if (FindInner(child, name) is { } found) return found;
        return null;
    }

    static FormatException Unknown(XAttribute attribute) =>
        new($"'{attribute.Parent!.Name}' has no '{attribute.Name}'");
}
