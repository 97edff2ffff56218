using System.Reflection;
using System.Xml.Linq;

namespace Anvil;

/// <summary>
/// Plays clips on its node and those below. It begins with the first clip each time it is enabled, and runs only while it is.
/// A clip that has ended leaves the nodes to others.
/// </summary>
public sealed class Animator : Component, IUpdate, IReadsContent
{
    /// <summary>A clip with what it changes and calls in this tree.</summary>
    sealed record Bound(AnimationClip Clip, object?[] Targets, Action?[] Calls);

    const BindingFlags AnyMethod = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;

    readonly Dictionary<AnimationClip, Bound> _bound = new(ReferenceEqualityComparer.Instance);
    Bound? _playing;
    string? _first;
    float _time;
    int _called;
    bool _ended;

    public List<AnimationClip> Clips { get; set; } = [];
    public float Speed { get; set; } = 1;
    /// <summary>How often it moves in a second, for what is so slow that nobody sees the steps; 0 is in each frame.</summary>
    public float Rate { get; set; }

    /// <summary>What plays now, or stands at its end.</summary>
    public AnimationClip? Current => _playing?.Clip;

    public AnimationClip? Find(string name) => Clips.Find(clip => clip.Name == name);

    /// <summary>
    /// Starts a clip; the nodes take its pose at once. Before the animator is enabled it chooses what to begin with.
    /// Answers whether there is such a clip.
    /// </summary>
    /// <param name="from">Where to begin, as a share of the length.</param>
    public bool Play(string name, float from = 0)
    {
        if (Find(name) is not { } clip)
        {
            Journal.Warning($"The animator of '{Node}' has no clip '{name}'");
            return false;
        }
        if (IsRunning) Start(clip, from);
        else _first = name;
        return true;
    }

    /// <summary>Shows one moment of a clip, as a share of its length, and stays there.</summary>
    public void Sample(string name, float share)
    {
        if (Find(name) is not { } clip) return;
        Pose(BindTo(clip), share * clip.Length);
        _playing = null;
    }

    public void Update()
    {
        if (_playing is not { } playing || _ended) return;
        var length = playing.Clip.Length;
        var before = _time;
        _time += Stage.Current.Clock.Delta * Speed;
        while (playing.Clip.Loop && length > 0 && _time >= length)
        {
            CallUntil(length);
            if (_playing != playing) return;
            (_time, _called) = (_time - length, 0);
        }
        _ended = _time >= length;
        if (Rate <= 0 || _ended || (int)(_time * Rate) != (int)(before * Rate)) Pose(playing, MathF.Min(_time, length));
        CallUntil(_time);
    }

    void IReadsContent.ReadContent(XElement content, TemplateReader reader)
    {
        foreach (var element in content.Elements())
            reader.Try(element, () => Clips.Add(
                element.Name == "clip" ? ClipReader.Read(element, reader, track => track.TargetFrom(Node) is not null, method => Bind(Node, method))
                : throw new FormatException($"An animator holds clips, not '{element.Name}'")));
    }

    protected override void OnEnable()
    {
        var clip = _first is null ? Clips.FirstOrDefault() : Find(_first);
        _first = null;
        if (clip is not null) Start(clip, 0);
    }

    protected override void OnDisable() => _playing = null;

    void Start(AnimationClip clip, float from)
    {
        _playing = BindTo(clip);
        (_time, _called, _ended) = (from * clip.Length, 0, false);
        while (_called < clip.Calls.Count && clip.Calls[_called].Time < _time) _called++;
        Pose(_playing, _time);
    }

    /// <summary>A call may play another clip, or switch the animator off: then the others are void.</summary>
    void CallUntil(float time)
    {
        var playing = _playing!;
        while (_playing == playing && _called < playing.Calls.Length && playing.Clip.Calls[_called].Time <= time)
            playing.Calls[_called++]?.Invoke();
    }

    static void Pose(Bound bound, float time)
    {
        for (var i = 0; i < bound.Targets.Length; i++)
            if (bound.Targets[i] is { } target) bound.Clip.Tracks[i].Apply(target, time);
    }

    Bound BindTo(AnimationClip clip)
    {
        if (_bound.TryGetValue(clip, out var known)) return known;
        return _bound[clip] = new(
            clip,
            [.. clip.Tracks.Select(track => track.TargetFrom(Node))],
            [.. clip.Calls.Select(call => TryBind(call.Method))]);
    }

    Action? TryBind(string method)
    {
        try
        {
            return Bind(Node, method);
        }
        catch (FormatException exception)
        {
            Journal.Error(exception.Message);
            return null;
        }
    }

    /// <summary>The method of that name on the node or the nearest one above that has it.</summary>
    internal static Action Bind(Node owner, string method)
    {
        for (var node = owner; node is not null; node = node.Parent)
            foreach (var component in node.Components)
                if (component.GetType().GetMethod(method, AnyMethod, []) is { } found)
                    return found.ReturnType == typeof(void) ? found.CreateDelegate<Action>(component) : () => found.Invoke(component, null);
        throw new FormatException($"No component on '{owner}' or above has a method '{method}'");
    }
}
