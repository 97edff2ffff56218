/*
 * Collects timer ids until Clear cancels them, the last added first, and empties the list for
 * further use.
 */
namespace WrynFramework;

/// <summary>Remembers timer ids to cancel them together.</summary>
public sealed class TimerHelper
{
    readonly List<int> m_TimeItemList = [];

    public void Add(int item) => m_TimeItemList.Add(item);

    public void Clear()
    {
        for (var i = m_TimeItemList.Count - 1; i >= 0; i--) Timer.S.Cancel(m_TimeItemList[i]);
        m_TimeItemList.Clear();
    }
}
