namespace WrynFramework;

/// <summary>Which font, with the looks made for it, takes another one's place.</summary>
public sealed record FontReplaceRule(string OldFontName, string NewFontName, string OldMatPrefix, string NewMatPrefix);
