/*
 * Fills three lists together, one entry for a pool, so that an index means the same pool in each;
 * a count stays as it was until UpdateState reads it again.
 */
using Anvil;

namespace WrynFramework;

/// <summary>Notes how full some pools are, for who looks at its node.</summary>
public sealed class ObjectPoolObserver : Component
{
    readonly List<CountObserverAble> m_ObserverObjectList = [];

    public List<string> m_PoolTypeArray = [];
    public List<int> m_PoolCount = [];

    public void AddObserverObject(string name, CountObserverAble obj)
    {
        m_ObserverObjectList.Add(obj);
        m_PoolTypeArray.Add(name);
        m_PoolCount.Add(obj.currentCount);
    }

    public void UpdateState()
    {
        for (var i = 0; i < m_PoolCount.Count; i++) m_PoolCount[i] = m_ObserverObjectList[i].currentCount;
    }
}
