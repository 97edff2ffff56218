namespace GameScripts.Model;

/// <summary>A stretch of levels in one landscape: those above <see cref="lv"/>, up to and including <see cref="to"/>.</summary>
public sealed class SceneInfo
{
    /// <summary>The scene's number in the reports.</summary>
    public int id;
    /// <summary>Its place, from 1, in the round that begins when all scenes were seen.</summary>
    public int index;
    public int lv;
    public int to;
    /// <summary>The picture's name.</summary>
    public string? sc;
    /// <summary>Shown when there is no key; the same goes for the text.</summary>
    public string? title;
    public string? title_key;
    public string? content;
    public string? content_key;
    public string? efName;
}
