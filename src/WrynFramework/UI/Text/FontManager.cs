using SkiaSharp;

namespace WrynFramework;

/// <summary>Fonts that come as content, kept for the rest of the run. Labels are drawn with the engine's own.</summary>
public sealed class FontManager : TSingleton<FontManager>
{
    /// <summary>What would change if fonts were replaced.</summary>
    public static readonly IReadOnlyList<FontReplaceRule> ReplaceRules =
    [
        new("NotoSans-Bold SDF", "Mikado-Bold SDF", "NotoSans-Bold-", "Mikado-Bold-"),
        new("NotoSans-SemiBold SDF", "Mikado-SemiBold SDF", "NotoSans-SemiBold-", "Mikado-SemiBold-"),
    ];

    readonly Dictionary<string, SKTypeface> _fontCache = [];
    ResLoader? _resLoader;

    /// <summary>Every label asks when it starts. Replacing is switched off.</summary>
    public void TryReplaceFont(MyRichLabel label) { }

    /// <summary>Null when there is no such file, or when it is no font.</summary>
    public SKTypeface? GetOrLoadFont(string fontName)
    {
        if (_fontCache.TryGetValue(fontName, out var known)) return known;
        _resLoader ??= ResLoader.Allocate("FontManager");
        if (_resLoader.LoadSync(fontName) is not TextAsset file || SKTypeface.FromStream(new MemoryStream(file.bytes)) is not { } font) return null;
        return _fontCache[fontName] = font;
    }
}
