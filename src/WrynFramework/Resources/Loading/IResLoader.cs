namespace WrynFramework;

/// <summary>What a loader's strategy may ask of it.</summary>
public interface IResLoader
{
    bool Add2Load(string name, Action<bool, IRes>? listener = null, bool lastOrder = true);
    void ReleaseAllRes();
    void UnloadImage(bool flag);
}
