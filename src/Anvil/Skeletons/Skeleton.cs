using System.Numerics;
using System.Xml.Linq;

namespace Anvil;

/// <summary>A figure of several pictures that move together, drawn as one thing.</summary>
public sealed class Skeleton : Graphic, IUpdate, IReadsContent
{
    BonePose[] _pose = [];
    (Matrix3x2 Place, float Alpha)[] _bones = [];
    Picture?[]? _pictures;
    Rig.Motion? _playing;
    string _skin = "";
    float _time;
    bool _loop;

    /// <summary>An animation came to its end, or to the end of a round; a listener may play the next one.</summary>
    public event Action<string>? Completed;

    public Rig Rig { get; set; } = new();
    /// <summary>What it does from the beginning, over and over, until something else is played.</summary>
    public string Idle { get; set; } = "";
    public float Speed { get; set; } = 1;

    /// <summary>The set of pictures it wears; empty for the bones' own.</summary>
    public string Skin
    {
        get => _skin;
        set
        {
            _skin = value;
            _pictures = null;
        }
    }

    /// <summary>What plays now, or stands at its end.</summary>
    public AnimationClip? Current => _playing?.Clip;

    public AnimationClip? Find(string animation) => Rig.Motions.TryGetValue(animation, out var motion) ? motion.Clip : null;

    /// <summary>Starts an animation; the figure takes its pose at once. Answers whether there is one of that name.</summary>
    public bool Play(string animation, bool loop = false)
    {
        if (!Rig.Motions.TryGetValue(animation, out var motion))
        {
            Journal.Warning($"The skeleton of '{Node}' has no animation '{animation}'");
            return false;
        }
        (_playing, _time, _loop) = (motion, 0, loop);
        Pose();
        return true;
    }

    /// <summary>Ends what plays and puts all bones back to rest.</summary>
    public void ResetPose()
    {
        _playing = null;
        Pose();
    }

    public void Update()
    {
        if (_playing is not { } playing || _time > playing.Clip.Length) return;
        _time += Stage.Current.Clock.Delta * Speed;
        var length = playing.Clip.Length;
        var ended = _time >= length;
        if (ended) _time = _loop && length > 0 ? _time % length : float.PositiveInfinity;
        Pose();
        if (ended) Completed?.Invoke(playing.Clip.Name);
    }

    /// <summary>Where a bone is in the node's own space; null when there is none of that name.</summary>
    public Matrix3x2? PlaceOf(string bone)
    {
        if (_bones.Length == 0) Pose();
        var index = Rig.IndexOf(bone);
        return index < 0 ? null : _bones[index].Place;
    }

    void IReadsContent.ReadContent(XElement content, TemplateReader reader) => Rig = Rig.Read(content, reader);

    protected override void OnEnable()
    {
        if (_playing is null && Idle.Length > 0) Play(Idle, loop: true);
        else Pose();
    }

    // The bones may reach beyond the rectangle, but not far.
    protected internal override float Overhang => MathF.Max(Node.Rect.Width, Node.Rect.Height);

    protected internal override void Draw(Painter painter)
    {
        _pictures ??= Rig.Skins.GetValueOrDefault(_skin) ?? [.. Rig.Bones.Select(bone => bone.Picture)];
        for (var i = 0; i < _bones.Length; i++)
            if (_pictures[i] is { } picture && _bones[i].Alpha > 0)
                painter.Draw(picture, _bones[i].Place, Rig.Bones[i].Pivot, _bones[i].Alpha);
    }

    void Pose()
    {
        if (_pose.Length != Rig.Bones.Count) (_pose, _bones) = (new BonePose[Rig.Bones.Count], new (Matrix3x2, float)[Rig.Bones.Count]);
        for (var i = 0; i < _pose.Length; i++) _pose[i] = Rig.Bones[i].Rest;
        if (_playing is var (clip, bones))
            for (var i = 0; i < bones.Length; i++)
                if (bones[i] >= 0) _pose[bones[i]].Set(clip.Tracks[i].Property, clip.Tracks[i].At(_time));
        for (var i = 0; i < _pose.Length; i++)
        {
            var (place, alpha) = (_pose[i].Matrix, _pose[i].Active ? _pose[i].Alpha : 0);
            _bones[i] = Rig.Bones[i].Parent is >= 0 and var parent ? (place * _bones[parent].Place, alpha * _bones[parent].Alpha) : (place, alpha);
        }
    }
}
