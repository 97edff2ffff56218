namespace WrynFramework;

/// <summary>Holds the place of a screen that a script would drive. There are no scripts: it shows its template and does nothing.</summary>
public sealed class LuaPanel : AbstractPanel
{
    public string? luaSciptName { get; set; }

    protected override void OnUIInit() { }
}
