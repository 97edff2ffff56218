using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using System.Xml;
using System.Xml.Linq;
using Svg.Skia;
using Tilewren.Rules;
using Tilewren.Sound;

namespace Tilewren.Content;

/// <summary>What becomes of each kind of content file.</summary>
public sealed class Converter(string levelKey)
{
    const string Levels = "GameEditor/Levels/";

    static readonly Guid Sounds = typeof(Synth).Module.ModuleVersionId, Others = typeof(Converter).Module.ModuleVersionId;
    /// <summary>They say what stands in a level.</summary>
    static readonly Guid Rules = typeof(LevelPlace).Module.ModuleVersionId;

    /// <summary>Changes whenever the conversion may give something else for the same file. Sounds take seconds: only their own maker counts.</summary>
    public string VersionFor(string source) =>
        source.StartsWith("sound/") ? $"{Sounds}" : source.StartsWith(Levels) ? $"{Others}{Rules}{levelKey}" : $"{Others}";

    /// <summary>The path under which the game finds the file, or null for files that aren't for the game.</summary>
    public string? PathOf(string source)
    {
        var name = Path.GetFileName(source);
        return (source.Split('/')[0], Path.GetExtension(source)) switch
        {
            (_, ".md") => null,
            ("art", ".svg") => Path.ChangeExtension(source, ".skp"),
            ("sound", ".txt") => Path.ChangeExtension(source, ".wav"),
            ("levels", _) => null,
            ("GameEditor", _) => source.StartsWith(Levels) ? $"levels/{name}" : null,
            // Templates use each other by name: their folders are only for people.
            ("ui", _) => $"ui/{name}",
            ("strings", _) => $"Localization/{source["strings/".Length..]}",
            ("tables", _) => source["tables/".Length..],
            _ => source,
        };
    }

    /// <summary>Whether the game asks for the file by its name alone, wherever it lies.</summary>
    public bool HasBareName(string path) => path.Split('/')[0] is "art" or "sound" or "ui" or "levels" or "config";

    public byte[] Convert(string source, byte[] bytes)
    {
        try
        {
            switch (Path.GetExtension(source))
            {
                case ".svg": return Draw(bytes);
                case ".txt" when source.StartsWith("sound/"): return Play(bytes);
                case ".xml": XDocument.Load(new MemoryStream(bytes)); break;
                case ".json" or ".atlas":
                    using (JsonDocument.Parse(bytes, new() { AllowTrailingCommas = true, CommentHandling = JsonCommentHandling.Skip })) { }
                    if (source.StartsWith(Levels)) return Encrypt(LevelConverter.Convert(bytes));
                    if (source.StartsWith("strings/Thai/")) return Change(bytes, WordEnds.MarkThai);
                    if (source.StartsWith("strings/Japanese/")) return Change(bytes, WordEnds.MarkJapanese);
                    if (source.StartsWith("strings/")) return Change(bytes, WordEnds.KeepMarks);
                    break;
            }
            return bytes;
        }
        catch (XmlException e)
        {
            throw new ContentError(e.Message, e.LineNumber, e.LinePosition);
        }
        catch (RecipeError e)
        {
            throw new ContentError(e.Message, e.Line);
        }
        catch (JsonException e)
        {
            throw new ContentError(e.Message, (int)(e.LineNumber ?? 0) + 1, (int)(e.BytePositionInLine ?? 0) + 1);
        }
    }

    static byte[] Change(byte[] text, Func<string, string> change) => Encoding.UTF8.GetBytes(change(Encoding.UTF8.GetString(text)));

    static byte[] Draw(byte[] svg)
    {
        XDocument.Load(new MemoryStream(svg));
        using var drawing = new SKSvg();
        if (drawing.Load(new MemoryStream(svg)) is not { CullRect.IsEmpty: false } picture) throw new ContentError("this SVG shows nothing");
        return picture.Serialize().ToArray();
    }

    static byte[] Play(byte[] recipe)
    {
        var wav = new MemoryStream();
        Synth.WriteWav(wav, Synth.Render(Encoding.UTF8.GetString(recipe)));
        return wav.ToArray();
    }

    byte[] Encrypt(byte[] level)
    {
        using var aes = Aes.Create();
        aes.Key = Encoding.UTF8.GetBytes(levelKey);
        return aes.EncryptEcb(level, PaddingMode.PKCS7);
    }
}
