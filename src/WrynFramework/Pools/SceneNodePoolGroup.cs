/*
 * Finds a SceneNodePool by its name and passes nodes to and from it. A pool names its clones after
 * itself, so Recycle needs only the node, provided nobody has renamed it. For an unknown name
 * Allocate warns and returns null, while Recycle warns and destroys the node.
 */
using Anvil;

namespace WrynFramework;

/// <summary>Node pools by name.</summary>
public sealed class SceneNodePoolGroup(Node parent, ISceneNodePoolStrategy? strategy)
{
    readonly Dictionary<string, SceneNodePool> m_PoolMap = [];

    public bool HasPool(string name) => m_PoolMap.ContainsKey(name);

    public void AddPool(string poolName, Node? blueprint, int maxCount, int initCount)
    {
        if (HasPool(poolName))
        {
            Log.w($"Already Init SceneNodePool:{poolName}");
            return;
        }
        var pool = new SceneNodePool();
        pool.InitPool(poolName, parent, blueprint, maxCount, initCount, strategy);
        m_PoolMap.Add(poolName, pool);
    }

    /// <summary>
    /// The pool must be initialised already, for its name is the key; a name already taken throws
    /// here instead of giving a warning.
    /// </summary>
    public void AddPool(SceneNodePool pool) => m_PoolMap.Add(pool.poolName, pool);

    public Node? Allocate(string poolName)
    {
        if (m_PoolMap.TryGetValue(poolName, out var pool)) return pool.Allocate();
        Journal.Warning($"Allocate Not Find Pool:{poolName}");
        return null;
    }

    /// <summary>Gives the node back to the pool whose name it bears.</summary>
    public void Recycle(Node obj) => Recycle(obj.Name, obj);

    public void Recycle(string poolName, Node? obj)
    {
        if (m_PoolMap.TryGetValue(poolName, out var pool))
        {
            pool.Recycle(obj);
            return;
        }
        Journal.Warning($"Recycle Not Find Pool:{poolName}");
        obj?.Destroy();
    }

    /// <summary>
    /// Nodes still in use live on; when recycled later they find no pool of that name and are
    /// destroyed.
    /// </summary>
    public void RemovePool(string poolName, bool deleteBlueprint)
    {
        if (m_PoolMap.Remove(poolName, out var pool)) pool.RemoveAllObject(true, deleteBlueprint);
    }

    public void RemoveAllPool(bool deleteBlueprint)
    {
        foreach (var pool in m_PoolMap.Values) pool.RemoveAllObject(true, deleteBlueprint);
        m_PoolMap.Clear();
    }
}
