using Anvil;

namespace WrynFramework;

/// <summary>A scene in a bundle. It is there as soon as its bundle is; what is loaded is only the name to open it by.</summary>
public sealed class SceneRes : BaseRes
{
    string? m_Bundle;

    public static SceneRes Allocate(string name)
    {
        var res = ObjectPool<SceneRes>.S.Allocate();
        (res.name, res.m_Bundle) = (name, AssetRes.FindBundle(name));
        return res;
    }

    public override IReadOnlyList<string>? GetDependResList() => m_Bundle == null ? null : [m_Bundle];

    public override void Recycle2Cache() => ObjectPool<SceneRes>.S.Recycle(this);

    protected override bool CanLoad => m_Bundle != null;

    protected override object? Load()
    {
        if (ResMgr.S.GetRes(m_Bundle!)?.asset is AssetPack) return name;
        Journal.Error($"Failed to Load Asset, Not Find AssetBundleImage:{m_Bundle}");
        return null;
    }
}
