/*
 * Keeps elements in an array as a binary heap, with the lowest or highest sortScore in slot 1.
 * Inserts append and sift up, removals fill the gap with the last element and sift that, and a
 * bulk build appends everything before one ordering pass. Place records each new slot in the
 * element, whose heapIndex can then be passed to RemoveAt or RebuildAtIndex. A score changed
 * inside the heap goes unnoticed until RebuildAtIndex is called.
 */
namespace WrynFramework;

/// <summary>
/// A priority queue whose elements know their place, so that one can be moved or removed without a search.
/// Equal scores don't keep their order.
/// </summary>
public class BinaryHeap<T> where T : class, IBinaryHeapElement
{
    const int ClearedSize = 10;
    const int MaxSize = 1 << 18;
    const float m_GrowthFactor = 1.6f;

    // Slot 0 stays free: the children of i are 2i and 2i + 1.
    T?[] m_Array;
    int m_LastChildIndex;
    eBinaryHeapSortMode m_SortMode;

    public BinaryHeap(int minSize, eBinaryHeapSortMode sortMode)
    {
        m_Array = new T?[minSize];
        m_SortMode = sortMode;
    }

    /// <summary>
    /// A null array still gets a valid size here, so that Insert can throw the heap's own error.
    /// </summary>
    public BinaryHeap(T[] dataArray, eBinaryHeapSortMode sortMode) : this(dataArray is null ? ClearedSize : dataArray.Length + 1, sortMode)
    {
        Insert(dataArray!, eBinaryHeapBuildMode.kN);
    }

    public void Clear()
    {
        m_Array = new T?[ClearedSize];
        m_LastChildIndex = 0;
    }

    public bool HasValue() => m_LastChildIndex > 0;

    public T? Top() => GetElement(1);

    public T? GetElement(int index) => index > 0 && index <= m_LastChildIndex ? m_Array[index] : null;

    public void Insert(T element)
    {
        if (element is null) throw InsertedNull();
        if (m_LastChildIndex + 1 >= m_Array.Length) ResizeArray(-1);
        m_Array[++m_LastChildIndex] = element;
        ProcolateUp(m_LastChildIndex);
    }

    public void Insert(T[] dataArray, eBinaryHeapBuildMode buildMode)
    {
        if (dataArray is null) throw InsertedNull();
        // Counts the free slot 0 too: 3 elements joining 4 need 8 slots.
        var size = m_LastChildIndex + dataArray.Length + 1;
        if (size >= m_Array.Length) ResizeArray(size);
        if (buildMode == eBinaryHeapBuildMode.kNLog)
        {
            foreach (var element in dataArray) Insert(element);
            return;
        }
        foreach (var element in dataArray) Place(element, ++m_LastChildIndex);
        SortAsCurrentMode();
    }

    /// <summary>
    /// Null on an empty heap, where RemoveAt does nothing either.
    /// </summary>
    public T? Pop()
    {
        var top = Top();
        RemoveAt(1);
        return top;
    }

    public void RemoveAt(int index)
    {
        if (index <= 0 || index > m_LastChildIndex) return;
        var last = m_Array[m_LastChildIndex]!;
        m_Array[m_LastChildIndex--] = null;
        // The removed element was the last one, so there is no gap to fill.
        if (index > m_LastChildIndex) return;
        Place(last, index);
        RebuildAtIndex(index);
    }

    /// <summary>Restores the order around an element whose score changed.</summary>
    public void RebuildAtIndex(int index)
    {
        if (index <= 0 || index > m_LastChildIndex) return;
        // One direction is enough: an element that doesn't beat its parent can only be beaten by
        // its children.
        if (index > 1 && IsBetter(m_Array[index]!, m_Array[index / 2]!)) ProcolateUp(index);
        else ProcolateDown(index);
    }

    public void Sort(eBinaryHeapSortMode sortMode)
    {
        if (m_SortMode == sortMode) return;
        m_SortMode = sortMode;
        SortAsCurrentMode();
    }

    void SortAsCurrentMode()
    {
        // Slots past half the count have no children. Going backwards puts both subtrees in order
        // before their parent sinks; with 7 elements it starts at 3.
        for (var i = m_LastChildIndex / 2; i >= 1; i--) ProcolateDown(i);
    }

    void ProcolateUp(int index)
    {
        var element = m_Array[index]!;
        while (index > 1 && IsBetter(element, m_Array[index / 2]!))
        {
            Place(m_Array[index / 2]!, index);
            index /= 2;
        }
        // Needed even without a move, as Insert fills the slot without telling the element its
        // index.
        Place(element, index);
    }

    void ProcolateDown(int index)
    {
        var element = m_Array[index]!;
        for (var child = 2 * index; child <= m_LastChildIndex; child = 2 * index)
        {
            // The better child must rise, or it would end up below its worse sibling.
            if (child < m_LastChildIndex && IsBetter(m_Array[child + 1]!, m_Array[child]!)) child++;
            if (!IsBetter(m_Array[child]!, element)) break;
            Place(m_Array[child]!, index);
            index = child;
        }
        Place(element, index);
    }

    void Place(T element, int index)
    {
        m_Array[index] = element;
        element.heapIndex = index;
    }

    bool IsBetter(T a, T b) => m_SortMode == eBinaryHeapSortMode.kMin ? a.sortScore < b.sortScore : a.sortScore > b.sortScore;

    void ResizeArray(int newSize)
    {
        // A negative size asks for growth by at least 4 slots: 5 becomes 9, 10 becomes 16.
        if (newSize < 0) newSize = Math.Max(m_Array.Length + 4, (int)MathF.Round(m_Array.Length * m_GrowthFactor));
        if (newSize > MaxSize)
            throw new InvalidOperationException(
                "Binary Heap Size really large (2^18). A heap size this large is probably the cause of pathfinding running in an infinite loop. " +
                "\nRemove this check (in BinaryHeap) if you are sure that it is not caused by a bug");
        Array.Resize(ref m_Array, newSize);
    }

    static NullReferenceException InsertedNull() => new("BinaryHeap Not Support Insert Null Object");
}
