namespace GameScripts.Model;

/// <summary>Who comes into a group.</summary>
public sealed class LoadABTestConfig
{
    public int id;
    /// <summary>The group, as the server names it.</summary>
    public string? full_scale_label;
    // Countries by their codes, in capitals. An empty list says nothing.
    public List<string>? include_countries;
    public List<string>? exclude_countries;
    public List<string>? versions;
    /// <summary>"new", "old" or "all".</summary>
    public string? usertype;
}
