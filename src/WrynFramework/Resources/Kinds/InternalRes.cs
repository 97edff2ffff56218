using Anvil;

namespace WrynFramework;

/// <summary>Content that came with the program, by its path instead of a name from the asset table.</summary>
public sealed class InternalRes : BaseRes
{
    public const string PREFIX_KEY = "Resources/";

    public static InternalRes Allocate(string name)
    {
        var res = ObjectPool<InternalRes>.S.Allocate();
        res.name = name;
        return res;
    }

    public override void Recycle2Cache() => ObjectPool<InternalRes>.S.Recycle(this);

    protected override object? Load()
    {
        var path = name[PREFIX_KEY.Length..];
        var loaded = PackagedContent.Load(path);
        if (loaded == null) Journal.Error($"Failed to Load Asset From Resources:{path}");
        return loaded;
    }
}
