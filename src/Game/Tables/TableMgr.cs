using WrynFramework;

namespace MainGame;

public sealed class TableMgr : TSingleton<TableMgr>
{
    public TableCfg tableCfg { get; set; } = new();

    /// <summary>Forgets every table: the next to ask reads it anew.</summary>
    public void Init() => tableCfg = new();
}
