using System.Collections;
using Anvil;

namespace WrynFramework;

/// <summary>The pools that everybody uses, by name, and the maker of others.</summary>
[TAnvilSingletonName("[Tools]/PoolMgr")]
public sealed class SceneNodePoolMgr : TAnvilSingleton<SceneNodePoolMgr>
{
    public SceneNodePoolGroup group { get; private set; } = null!;

    public override void OnSingletonInit() => group = new SceneNodePoolGroup(Node, null);

    public void AddPool(string poolName, Node? blueprint, int maxCount, int initCount) => group.AddPool(poolName, blueprint, maxCount, initCount);
    public bool HasPool(string name) => group.HasPool(name);
    public Node? Allocate(string poolName) => group.Allocate(poolName);
    public void Recycle(Node obj) => group.Recycle(obj);
    public void Recycle(string poolName, Node? obj) => group.Recycle(poolName, obj);
    public void RemovePool(string poolName, bool deleteBlueprint) => group.RemovePool(poolName, deleteBlueprint);
    public void RemoveAllPool(bool deleteBlueprint) => group.RemoveAllPool(deleteBlueprint);

    /// <summary>Fills a new pool over several frames; it is known by its name when that is done.</summary>
    public IEnumerator AddPoolAsync(string poolName, Node? blueprint, int maxCount, int initCount, int batchPerFrame)
    {
        var pool = new SceneNodePool();
        yield return pool.InitPoolAsync(poolName, Node, blueprint, maxCount, initCount, batchPerFrame, null);
        group.AddPool(pool);
    }

    /// <summary>A pool that belongs to its caller alone.</summary>
    public SceneNodePool CreatePool(string poolName, Node? blueprint, int maxCount, int initCount, ISceneNodePoolStrategy? strategy)
    {
        var pool = new SceneNodePool();
        pool.InitPool(poolName, Node, blueprint, maxCount, initCount, strategy);
        return pool;
    }

    public SceneNodePoolGroup CreatePoolGroup(ISceneNodePoolStrategy? strategy) => new(Node, strategy);
}
