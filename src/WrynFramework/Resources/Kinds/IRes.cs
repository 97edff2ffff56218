namespace WrynFramework;

/// <summary>One named thing that can be loaded and let go. Its listeners get the outcome of the next load, once.</summary>
public interface IRes : IRefCounter, ICacheType, IEnumeratorTask
{
    string name { get; }
    eResState resState { get; }
    /// <summary>What was loaded; null before, after and when that failed.</summary>
    object? asset { get; }
    float progress { get; }

    /// <summary>Calls the listener at once when the resource is ready, else when its load ends.</summary>
    void RegisterResListener(Action<bool, IRes>? listener);
    void UnRegisterResListener(Action<bool, IRes>? listener);
    /// <summary>The same for the loaders, which hear of the end after everybody else.</summary>
    void LoaderRegisterListener(Action<bool, IRes>? listener);
    void LoaderUnRegisterListener(Action<bool, IRes>? listener);

    /// <summary>Loads now. False when it failed, is under way or was done before.</summary>
    bool LoadSync();
    void LoadAsync();
    /// <summary>Says whether what was loaded from a bundle goes with it. False for anything but a bundle.</summary>
    bool UnloadImage(bool flag);
    /// <summary>What must be ready before this can load.</summary>
    IReadOnlyList<string>? GetDependResList();
    bool IsDependResLoadFinish();
    /// <summary>Lets go of the asset. False while it is loading.</summary>
    bool ReleaseRes();
}
