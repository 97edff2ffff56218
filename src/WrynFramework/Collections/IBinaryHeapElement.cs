namespace WrynFramework;

public interface IBinaryHeapElement
{
    /// <summary>The priority. An element that changes it within a heap must ask that heap to rebuild at its index.</summary>
    float sortScore { get; }

    /// <summary>Told by the heap at every move.</summary>
    int heapIndex { set; }

    void RebuildHeap<T>(BinaryHeap<T> heap) where T : class, IBinaryHeapElement;
}
