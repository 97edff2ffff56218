/*
 * Clones a blueprint node on demand and parks returned clones on a stack, below a container that
 * the strategy prepares. InitPool or InitPoolAsync must run first, since Allocate can make nothing
 * without a blueprint. Allocate prefers the node parked last and clones only when no living one is
 * left; Recycle parks a node again, or destroys it when the stack is full.
 */
using System.Collections;
using Anvil;

namespace WrynFramework;

/// <summary>Keeps copies of one template for the next use, parked below a container node.</summary>
public sealed class SceneNodePool
{
    readonly Stack<Node> m_CacheStack = new();
    ISceneNodePoolStrategy m_Strategy = DefaultPoolStrategy.S;
    Node? m_Root;
    Node? m_Blueprint;
    /// <summary>
    /// Counts clones ever made and never goes down, so destroyed nodes still use up maxCreateCount.
    /// </summary>
    int m_CreateCount;

    public string poolName { get; private set; } = "";
    public int currentCount => m_CacheStack.Count;

    /// <summary>How many nodes it keeps; 0 or less: any number.</summary>
    public int maxCacheCount
    {
        get;
        set
        {
            field = value;
            while (value > 0 && m_CacheStack.Count > value) m_CacheStack.Pop();
        }
    } = 10;

    /// <summary>How many nodes it ever makes; 0 or less: any number.</summary>
    public int maxCreateCount { get; set; } = -1;

    public void InitPool(string poolName, Node parent, Node? blueprint, int maxCount, int initCount, ISceneNodePoolStrategy? strategy)
    {
        // An iterator does nothing until it is stepped, so this loop runs it to its end, pauses
        // included, within the call.
        for (var steps = InitPoolAsync(poolName, parent, blueprint, maxCount, initCount, int.MaxValue, strategy); steps.MoveNext();) { }
    }

    /// <summary>The same, making only so many nodes a frame.</summary>
    public IEnumerator InitPoolAsync(
        string poolName, Node parent, Node? blueprint, int maxCount, int initCount, int batchPerFrame, ISceneNodePoolStrategy? strategy)
    {
        if (m_Blueprint is not null)
        {
            Journal.Error("Already Init SceneNodePool.");
            yield break;
        }
        this.poolName = poolName;
        // Only the name is set then, and as m_Blueprint stays null the pool can still be
        // initialised later.
        if (blueprint is null) yield break;
        if (strategy is not null) m_Strategy = strategy;
        m_Blueprint = blueprint;
        m_Root = new Node(poolName, parent);
        m_Strategy.ProcessContainer(m_Root);
        maxCacheCount = maxCount;

        if (maxCount > 0) initCount = Math.Min(initCount, maxCount);
        for (var made = 0; made < initCount; made++)
        {
            // With 5 nodes and 2 a frame it pauses before the third and the fifth. Math.Max keeps
            // a batch of 0 from dividing by zero.
            if (made > 0 && made % Math.Max(batchPerFrame, 1) == 0) yield return null;
            Recycle(CreateNewSceneNode());
        }
        if (initCount > 0) yield return null;
    }

    /// <summary>A node to use; null when none may be made. It must be moved to where it is to be seen.</summary>
    public Node? Allocate()
    {
        Node? node = null;
        // Someone may have destroyed a parked one.
        while (node is not { Alive: true } && m_CacheStack.TryPop(out node)) { }
        if (node is not { Alive: true })
        {
            if (m_Blueprint is null) Journal.Error("SceneNodePool Not Init With Blueprint.");
            node = CreateNewSceneNode();
        }
        if (node is not null) m_Strategy.OnAllocate(node);
        return node;
    }

    public void Recycle(Node? obj)
    {
        // A node parked twice would be handed to two users, hence the search through the stack.
        // Null, which CreateNewSceneNode returns at its limit, ends here too.
        if (obj is not { Alive: true } || m_CacheStack.Contains(obj)) return;
        if (maxCacheCount > 0 && m_CacheStack.Count >= maxCacheCount)
        {
            // The node cleans itself up even when it isn't kept, and must do so before it is
            // destroyed.
            obj.Get<PoolObjectComponent>()?.OnReset2Cache();
            obj.Destroy();
            return;
        }
        obj.SetParent(m_Root);
        m_Strategy.OnRecycle(obj);
        m_CacheStack.Push(obj);
        obj.Get<PoolObjectComponent>()?.OnReset2Cache();
    }

    /// <summary>
    /// Nodes in use aren't touched. Without destroySelf the container stays, and the pool can go on
    /// if it still has its blueprint.
    /// </summary>
    public void RemoveAllObject(bool destroySelf, bool destroyBlueprint)
    {
        if (destroyBlueprint)
        {
            m_Blueprint?.Destroy();
            m_Blueprint = null;
        }
        foreach (var node in m_CacheStack) node.Destroy();
        m_CacheStack.Clear();
        if (!destroySelf) return;
        m_Root?.Destroy();
        m_Root = null;
    }

    Node? CreateNewSceneNode()
    {
        if (m_Blueprint is null || maxCreateCount > 0 && m_CreateCount >= maxCreateCount) return null;
        m_CreateCount++;
        var node = m_Blueprint.Clone(m_Root, keepWorld: true);
        // SceneNodePoolGroup finds the pool of a returned node by this name.
        node.Name = poolName;
        return node;
    }
}
