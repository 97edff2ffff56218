namespace WrynFramework;

/// <summary>A panel's wish that another one, or itself, be open.</summary>
sealed class OpenParam : ICacheAble
{
    public int MasterID { get; private set; }
    /// <summary>Where the panel stands, seen from the one that wants it.</summary>
    public int SortIndexOffset { get; private set; }
    public object[] Args { get; private set; } = [];
    public bool cacheFlag { get; set; }

    public OpenParam Set(int masterID, int sortIndexOffset, object[] args)
    {
        (MasterID, SortIndexOffset, Args) = (masterID, sortIndexOffset, args);
        return this;
    }

    public void OnCacheReset() => Set(0, 0, []);
}
