using System.Collections;
using Anvil;

namespace WrynFramework;

/// <summary>Every resource by its exact name, the queue of those that load over frames, and the end of those nobody holds.</summary>
[TAnvilSingletonName("[Tools]/ResMgr")]
public sealed partial class ResMgr : TAnvilSingleton<ResMgr>, IUpdate
{
    /// <summary>Under these preferences stands which content the program had at its last start.</summary>
    const string INNER_RES_BUILDTIME = "eirv_1988520905", INNER_RES_PACKAGE = "eirp_1988520905";
    const int m_MaxStepworkCount = 8;

    readonly Dictionary<string, IRes> m_ResDictionary = [];
    readonly List<IRes> m_ResList = [];
    readonly Queue<IEnumeratorTask> m_IEnumeratorTaskStack = new();
    int m_CurrentStepworkCount;
    bool m_IsResMapDirty;

    public int totalResCount => m_ResList.Count;

    /// <summary>The loaders that are in use.</summary>
    internal HashSet<ResLoader> ActiveLoaders { get; } = [];

    public override void OnSingletonInit()
    {
        ObjectPool<AssetBundleRes>.S.maxCacheCount = 20;
        ObjectPool<AssetRes>.S.maxCacheCount = 40;
        ObjectPool<InternalRes>.S.maxCacheCount = 40;
        ObjectPool<NetImageRes>.S.maxCacheCount = 20;
        ObjectPool<LocalAudioRes>.S.maxCacheCount = 5;
    }

    public void Init()
    {
        Log.Log_FrameWork("[ResMgr] init");
        ReloadABTable();
    }

    /// <summary>Finds out anew what content there is: what came with the program, then what was added later.</summary>
    public void ReloadABTable()
    {
        var table = AssetDataTable.S;
        table.Reset();
        var inner = new List<string>();
        FileMgr.S.GetFileInInner(AssetDataPackage.FileName, inner);
        foreach (var path in inner) table.LoadPackageFromFile(path);

        if (CheckIsNewInstall()) ProcessNewInstall();
        foreach (var path in AddedPackages()) table.LoadPackageFromFile(path);
        table.SetI18NRes("EN");
    }

    public IRes? GetRes(string name, bool createNew = false)
    {
        if (m_ResDictionary.TryGetValue(name, out var res) || !createNew) return res;
        res = ResFactory.Create(name);
        if (res == null) return null;
        m_ResDictionary.Add(name, res);
        m_ResList.Add(res);
        return res;
    }

    /// <summary>The resource of that name, when it is there and of that kind.</summary>
    public T? GetRes<T>(string name) where T : class, IRes => GetRes(name) as T;

    /// <summary>The asset of that name, when it is loaded and of that type.</summary>
    public T? GetAsset<T>(string name) where T : class => GetRes(name)?.asset as T;

    /// <summary>Runs the task as soon as fewer than eight others run; first come, first served.</summary>
    public void PostIEnumeratorTask(IEnumeratorTask? task)
    {
        if (task == null) return;
        m_IEnumeratorTaskStack.Enqueue(task);
        TryStartNextIEnumeratorTask();
    }

    /// <summary>Runs the steps at once, however many others run.</summary>
    public void PostIEnumerator(IEnumerator task) => Run(task);
    public void PostEnumeratorTask(Func<IEnumerator> task) => PostIEnumerator(task());

    internal int CountReady<T>() where T : IRes => m_ResList.Count(static res => res is T { resState: eResState.kReady });

    public void SetResMapDirty() => m_IsResMapDirty = true;

    public void Update()
    {
        if (m_IsResMapDirty) RemoveUnusedRes();
    }

    /// <summary>Writes which bundles are loaded.</summary>
    public void Dump()
    {
        Log.i("## BEGIN DUMP ALL AssetBundle State");
        Log.i($"# ActiveCount:{AssetBundleRes.s_ActiveCount}");
        foreach (var bundle in m_ResList.OfType<AssetBundleRes>()) Log.i($"    #ABName:{bundle.name}");
        Log.i("## END DUMP ALL AssetBundle State");
    }

    void TryStartNextIEnumeratorTask()
    {
        if (m_CurrentStepworkCount >= m_MaxStepworkCount || !m_IEnumeratorTaskStack.TryDequeue(out var task)) return;
        m_CurrentStepworkCount++;
        Run(task.StartIEnumeratorTask(OnIEnumeratorTaskFinish));
    }

    void OnIEnumeratorTaskFinish()
    {
        m_CurrentStepworkCount--;
        // Its loaders may have left meanwhile.
        SetResMapDirty();
        TryStartNextIEnumeratorTask();
    }

    void RemoveUnusedRes()
    {
        m_IsResMapDirty = false;
        for (var i = m_ResList.Count - 1; i >= 0; i--)
        {
            var res = m_ResList[i];
            if (res.refCount > 0 || !res.ReleaseRes()) continue;
            m_ResList.RemoveAt(i);
            m_ResDictionary.Remove(res.name);
            res.Recycle2Cache();
        }
    }

    static List<string> AddedPackages()
    {
        var paths = new List<string>();
        PathHelper.GetFileInFolder(PathHelper.persistentDataPath4Res, AssetDataPackage.FileName, paths);
        return paths;
    }

    static bool CheckIsNewInstall()
    {
        var key = StoredPreferences.GetString(INNER_RES_PACKAGE);
        var package = key.Length > 0 ? AssetDataTable.S.GetAssetDataPackage(key) : null;
        var isNew = package == null || unchecked((int)package.buildTime - StoredPreferences.GetInt(INNER_RES_BUILDTIME)) is < -1 or > 1;
        Log.i($"Check Is New Install:{isNew}");
        return isNew;
    }

    /// <summary>Drops added bundles that the program now brings in a newer version.</summary>
    static void ProcessNewInstall()
    {
        var added = new AssetDataTable();
        foreach (var path in AddedPackages()) added.LoadPackageFromFile(path);
        foreach (var unit in ABUnitHelper.CalculateLateList(added, AssetDataTable.S, addNew: false)!)
            IOHelper.DeleteFile(PathHelper.AssetBundleName2PersistPath(unit.abName));

        if (AssetDataTable.S.allAssetDataPackages is not [var first, ..]) return;
        StoredPreferences.SetString(INNER_RES_PACKAGE, first.key);
        StoredPreferences.SetInt(INNER_RES_BUILDTIME, unchecked((int)first.buildTime));
    }
}
