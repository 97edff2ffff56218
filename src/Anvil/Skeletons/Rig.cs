/*
 * Turns a skeleton's template into a flat list of bones, plus skins and motions by name that refer
 * to bones by their index in that list. Read fills the bones first, then the skins and clips,
 * which look their bones up through IndexOf. Skeleton poses and draws by the same indices, so the
 * order of the list must stay as it is once skins and motions are read.
 */
using System.Numerics;
using System.Xml.Linq;

namespace Anvil;

/// <summary>
/// The bones, skins and motions of a skeleton, as its template describes them:
/// <c>&lt;bone name="lid" at="0,40" picture="…"/&gt;</c> with bones inside that hang on it, <c>&lt;skin name="gold" lid="…"/&gt;</c>
/// with pictures for bones, and clips whose keys name a bone. All copies of a skeleton share it.
/// </summary>
public sealed class Rig : IAsset
{
    /// <summary>
    /// Bones[i] is the index of the bone that Clip.Tracks[i] moves; Skeleton.Pose passes over a
    /// negative one.
    /// </summary>
    internal readonly record struct Motion(AnimationClip Clip, int[] Bones);

    internal List<Bone> Bones { get; } = [];
    internal Dictionary<string, Picture?[]> Skins { get; } = [];
    internal Dictionary<string, Motion> Motions { get; } = [];

    /// <summary>
    /// Of several bones with one name the first is found; -1 when there is none.
    /// </summary>
    internal int IndexOf(string bone)
    {
        for (var i = 0; i < Bones.Count; i++)
            if (Bones[i].Name == bone) return i;
        return -1;
    }

    internal static Rig Read(XElement content, TemplateReader reader)
    {
        var rig = new Rig();
        // All bones come before the other elements, so a skin or clip may stand above them in the
        // template.
        foreach (var element in content.Elements("bone")) reader.Try(element, () => rig.AddBone(element, -1, reader));
        foreach (var element in content.Elements())
            reader.Try(element, () =>
            {
                switch (element.Name.LocalName)
                {
                    case "bone": break;
                    case "skin": rig.AddSkin(element, reader); break;
                    case "clip": rig.AddMotion(element, reader); break;
                    default: throw new FormatException($"A skeleton holds bones, skins and clips, not '{element.Name}'");
                }
            });
        return rig;
    }

    void AddBone(XElement element, int parent, TemplateReader reader)
    {
        // A bone without attributes must show at full size; a plain default would have zero scale
        // and be inactive.
        var rest = new BonePose { Scale = Vector2.One, Alpha = 1, Active = true };
        var (name, pivot, picture) = ("", new Vector2(0.5f), (Picture?)null);
        foreach (var attribute in element.Attributes())
            reader.Try(attribute, () =>
            {
                if (attribute.Name == "name") name = attribute.Value;
                else if (attribute.Name == "pivot") pivot = TemplateValue.Vector(attribute.Value);
                else if (attribute.Name == "picture") picture = (Picture)reader.Asset(attribute, typeof(Picture), attribute.Value);
                else
                {
                    var property = (Animated)TemplateValue.Parse(typeof(Animated), attribute.Name.LocalName);
                    rest.Set(property, AnimationTrack.ReadValue(property, attribute.Value));
                }
            });
        // Added before its children, since Skeleton.Pose goes through the list once and needs the
        // parent's place ready. A lid inside a first bone gets index 1 and parent 0.
        Bones.Add(new(name, parent, rest, pivot, picture));
        var index = Bones.Count - 1;
        foreach (var child in element.Elements()) reader.Try(child, () => AddBone(child, index, reader));
    }

    void AddSkin(XElement element, TemplateReader reader)
    {
        // Starts from the bones' own pictures, so a skin names only those it changes.
        var pictures = Bones.Select(bone => bone.Picture).ToArray();
        foreach (var attribute in element.Attributes())
            if (attribute.Name != "name")
                reader.Try(attribute, () =>
                {
                    var index = IndexOf(attribute.Name.LocalName);
                    if (index < 0) throw new FormatException($"There is no bone '{attribute.Name}'");
                    pictures[index] = (Picture)reader.Asset(attribute, typeof(Picture), attribute.Value);
                });
        // A later skin of the same name replaces the earlier one.
        Skins[element.Attribute("name")?.Value ?? throw new FormatException("A skin needs a name")] = pictures;
    }

    void AddMotion(XElement element, TemplateReader reader)
    {
        var clip = ClipReader.Read(element, reader, track => IndexOf(track.Path) >= 0, _ => throw new FormatException("A skeleton's clip calls nothing"));
        // Names are resolved once here, in the order of the tracks, which spares a search at each
        // pose.
        Motions[clip.Name] = new(clip, [.. clip.Tracks.Select(track => IndexOf(track.Path))]);
    }
}
