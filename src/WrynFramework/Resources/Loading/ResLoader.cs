using Anvil;

namespace WrynFramework;

/// <summary>
/// What one caller has loaded. It holds one reference on each resource until it releases it or goes back to its pool.
/// </summary>
public sealed class ResLoader : DisposableObject, IResLoader, ICacheAble, ICacheType
{
    static readonly DefaultLoaderStrategy s_DefaultStrategy = new();

    readonly List<IRes> m_ResArray = [];
    readonly LinkedList<IRes> m_WaitLoadList = new();
    // Those that were begun over frames and haven't ended.
    readonly HashSet<IRes> m_UnderWay = [];
    readonly List<(Action<bool, IRes> Listener, IRes Res)> m_CallbackRecardList = [];
    IResLoaderStrategy m_Strategy = s_DefaultStrategy;
    Action? m_Listener;
    bool m_IsLoadingAsync;

    /// <summary>How many loaders are in use.</summary>
    public static int activeResLoaderCount => ResMgr.S.ActiveLoaders.Count;

    public string loaderName { get; private set; } = "";
    public bool cacheFlag { get; set; }
    public bool IsAllResLoadSuccess => m_ResArray.All(res => res.resState == eResState.kReady);

    /// <summary>How much of what is held has arrived, from 0 to 1.</summary>
    public float progress => m_WaitLoadList.Count == 0 ? 1
        : (m_ResArray.Count - loadingCount + m_WaitLoadList.Sum(res => res.progress)) / m_ResArray.Count;

    int loadingCount => m_WaitLoadList.Count + m_UnderWay.Count;

    public static ResLoader Allocate(string name, IResLoaderStrategy? strategy = null)
    {
        var loader = ObjectPool<ResLoader>.S.Allocate();
        loader.loaderName = name;
        loader.SetStrategy(strategy);
        ResMgr.S.ActiveLoaders.Add(loader);
        return loader;
    }

    public void SetStrategy(IResLoaderStrategy? strategy) => m_Strategy = strategy ?? s_DefaultStrategy;

    /// <summary>The resource of that name, when this loader holds it.</summary>
    public IRes? GetRes(string name) => m_ResArray.Find(res => res.name == name);

    /// <summary>Puts a resource, after what it depends on, on the list of the next load. False when there is no such thing.</summary>
    /// <param name="listener">Gets the outcome; at once, when the resource is ready.</param>
    /// <param name="lastOrder">False: before everything that waits already.</param>
    public bool Add2Load(string? name, Action<bool, IRes>? listener = null, bool lastOrder = true)
    {
        if (string.IsNullOrEmpty(name))
        {
            Journal.Error("Res Name Is Null.");
            return false;
        }
        var held = GetRes(name);
        var res = held ?? ResMgr.S.GetRes(name, createNew: true);
        if (res == null) return false;
        if (listener != null)
        {
            m_CallbackRecardList.Add((listener, res));
            res.RegisterResListener(listener);
        }
        if (held?.asset != null) return true;
        foreach (var depend in res.GetDependResList() ?? []) Add2Load(depend);
        if (held == null) Hold(res, lastOrder);
        return true;
    }

    public void Add2Load(IReadOnlyList<string> names)
    {
        for (var i = names.Count - 1; i >= 0; i--) Add2Load(names[i]);
    }

    /// <summary>Loads all that waits, now.</summary>
    public void LoadSync()
    {
        while (m_WaitLoadList.First is { Value: var res })
        {
            m_WaitLoadList.RemoveFirst();
            if (res.LoadSync()) m_Strategy.OnSyncLoadFinish(this, res);
        }
        m_Strategy.OnAllTaskFinish(this);
    }

    /// <summary>The asset of that name, loaded now; null when that fails.</summary>
    public object? LoadSync(string? name)
    {
        var isKnown = Add2Load(name);
        LoadSync();
        if (isKnown && ResMgr.S.GetRes(name!) is { } res)
        {
            // This loader began it over frames, so it no longer waits.
            if (res.resState == eResState.kLoading) res.LoadSync();
            return res.asset;
        }
        Log.e($"Failed to Load Res:{name}");
        return null;
    }

    /// <summary>Loads all that waits over the next frames. The listener is called once, also when something failed.</summary>
    public void LoadAsync(Action? listener = null)
    {
        m_Listener = listener;
        m_IsLoadingAsync = true;
        DoLoadAsync();
    }

    public void ReleaseRes(string name)
    {
        if (string.IsNullOrEmpty(name) || ResMgr.S.GetRes(name) is not { } res) return;
        if (!m_ResArray.Remove(res)) return;
        var loading = m_WaitLoadList.Remove(res) | m_UnderWay.Remove(res);
        LetGo(res);
        ResMgr.S.SetResMapDirty();
        if (!loading) return;
        if (loadingCount == 0) m_Listener = null;
        // Others may have waited for it.
        else if (m_IsLoadingAsync) DoLoadAsync();
    }

    public void ReleaseRes(IReadOnlyList<string> names)
    {
        for (var i = names.Count - 1; i >= 0; i--) ReleaseRes(names[i]);
    }

    public void ReleaseAllRes()
    {
        if (AnvilSingleton.isApplicationQuit) return;
        (m_Listener, m_IsLoadingAsync) = (null, false);
        m_WaitLoadList.Clear();
        m_UnderWay.Clear();
        if (m_ResArray.Count > 0)
        {
            foreach (var res in m_ResArray) LetGo(res);
            m_ResArray.Clear();
            ResMgr.S.SetResMapDirty();
        }
        foreach (var (listener, res) in m_CallbackRecardList) res.UnRegisterResListener(listener);
        m_CallbackRecardList.Clear();
    }

    /// <summary>Releases the bundles, and says whether what came out of them goes too.</summary>
    public void UnloadImage(bool flag)
    {
        foreach (var res in m_ResArray.FindAll(res => res.UnloadImage(flag))) ReleaseRes(res.name);
    }

    public void Recycle2Cache() => ObjectPool<ResLoader>.S.Recycle(this);

    public void OnCacheReset()
    {
        if (AnvilSingleton.isApplicationQuit) return;
        ResMgr.S.ActiveLoaders.Remove(this);
        ReleaseAllRes();
    }

    /// <summary>Writes what each loader in use holds.</summary>
    public static void DumpAllResLoaderState()
    {
        foreach (var loader in ResMgr.S.ActiveLoaders) loader.Dump();
    }

    public void Dump() => Log.i($"{loaderName}: {string.Join(", ", m_ResArray.Select(res => res.name))}");

    protected override void DisposeGC() => ReleaseAllRes();

    void Hold(IRes res, bool lastOrder)
    {
        res.AddRef();
        m_ResArray.Add(res);
        if (res.resState == eResState.kReady) return;
        if (lastOrder) m_WaitLoadList.AddLast(res);
        else m_WaitLoadList.AddFirst(res);
    }

    void LetGo(IRes res)
    {
        res.LoaderUnRegisterListener(OnResLoadFinish);
        res.SubRef();
    }

    /// <summary>Starts everything whose dependencies are ready; the rest follows as they arrive.</summary>
    void DoLoadAsync()
    {
        foreach (var res in m_WaitLoadList.ToArray())
            if (res.IsDependResLoadFinish()) StartLoad(res);
        // Nothing is on its way any more that could be waited for: the next one fails for what it lacks.
        if (m_WaitLoadList.First is { Value: var stuck } && m_UnderWay.Count == 0) StartLoad(stuck);
        if (loadingCount == 0 && m_IsLoadingAsync) Finish();
    }

    void StartLoad(IRes res)
    {
        // A load that can't start ends at once and brings the next pass inside this one, which may have come first.
        if (!m_WaitLoadList.Remove(res)) return;
        if (res.resState == eResState.kReady) return;
        m_UnderWay.Add(res);
        res.LoaderRegisterListener(OnResLoadFinish);
        res.LoadAsync();
    }

    void OnResLoadFinish(bool result, IRes res)
    {
        m_UnderWay.Remove(res);
        m_Strategy.OnAsyncLoadFinish(this, res);
        DoLoadAsync();
    }

    void Finish()
    {
        m_IsLoadingAsync = false;
        m_CallbackRecardList.Clear();
        m_Strategy.OnAllTaskFinish(this);
        var listener = m_Listener;
        m_Listener = null;
        listener?.Invoke();
    }
}
