using WrynFramework;

namespace MainGame;

public sealed class TableMgr : TSingleton<TableMgr>
{
    public TableCfg tableCfg { get; set; } = new();
}
