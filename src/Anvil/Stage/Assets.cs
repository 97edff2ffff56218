using System.Collections.Concurrent;
using System.Numerics;
using System.Text.Json;

namespace Anvil;

/// <summary>
/// Loaded content by name, each thing once. What is missing or broken is logged and stands in as a visible placeholder or a
/// silent sound, and the game goes on.
/// </summary>
public sealed class Assets
{
    static readonly SoundClip Silence = new("", new byte[sizeof(short)], 1, 44100);

    readonly ConcurrentDictionary<string, Picture> _pictures = new();
    readonly ConcurrentDictionary<string, SoundClip> _sounds = new();
    readonly Dictionary<string, Node> _templates = [];
    readonly ConcurrentDictionary<object, bool> _placeholders = new(ReferenceEqualityComparer.Instance);
    Dictionary<string, float[]>? _borders;

    /// <summary>Gives the bytes of a content file by its path, or null. Set by the program; callable from any thread.</summary>
    public Func<string, byte[]?> Read { get; set; } = static _ => null;

    /// <summary>A picture by its path below the art folder, such as "ui/tray".</summary>
    public Picture Picture(string name) => _pictures.GetOrAdd(name, n => Load($"art/{n}.skp", LoadPicture) ?? Load($"art/{n}.png", LoadPicture) ?? MissingPicture(n));

    public SoundClip Sound(string name) => _sounds.GetOrAdd(name, n => Load($"sound/{n}.wav", (_, bytes) => SoundClip.Read(n, bytes)) ?? Missing(n, "sound", Silence));

    /// <summary>The nodes that a template describes, to be cloned and never to be changed.</summary>
    public Node Template(string name) => _templates.GetValueOrDefault(name) ?? ReadTemplate(name, Journal.Error);

    internal Node ReadTemplate(string name, Action<string> report)
    {
        // Stands here while the template is read, too, in case it uses itself.
        var placeholder = _templates[name] = new(name);
        placeholder.Add(new Image { Picture = Anvil.Picture.Missing(name) });
        _placeholders[placeholder] = true;
        var path = $"ui/{name}.xml";
        if (Load(path, static (_, bytes) => bytes) is not { } xml) report($"{path}: there is no such template");
        else if (TemplateReader.Read(path, name, xml, this, report) is { } template) _templates[name] = template;
        return _templates[name];
    }

    /// <summary>An asset by its type and name, as templates write it.</summary>
    internal IAsset Get(Type type, string name) =>
        type == typeof(Picture) ? Picture(name)
        : type == typeof(SoundClip) ? Sound(name)
        : throw new FormatException($"A template can't name a {type.Name}");

    /// <summary>Whether this stands in for something missing.</summary>
    public bool IsPlaceholder(object thing) => _placeholders.ContainsKey(thing);

    Picture LoadPicture(string path, byte[] bytes) => Anvil.Picture.Read(path, bytes, BordersOf(path));

    Vector4 BordersOf(string path)
    {
        _borders ??= Read("art/ui/slices.json") is { } json ? JsonSerializer.Deserialize<Dictionary<string, float[]>>(json)! : [];
        return _borders.TryGetValue(System.IO.Path.GetFileNameWithoutExtension(path), out var b) && b.Length == 4 ? new(b[0], b[1], b[2], b[3]) : default;
    }

    T? Load<T>(string path, Func<string, byte[], T> load) where T : class
    {
        try
        {
            return Read(path) is { } bytes ? load(path, bytes) : null;
        }
        catch (Exception exception)
        {
            Journal.Exception(exception, $"Loading '{path}'");
            return null;
        }
    }

    Picture MissingPicture(string name) => Missing(name, "picture", Anvil.Picture.Missing(name));

    T Missing<T>(string name, string kind, T placeholder) where T : class
    {
        _placeholders[placeholder] = true;
        Journal.Error($"There is no {kind} '{name}'");
        return placeholder;
    }
}
