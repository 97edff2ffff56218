/*
 * Tests a heap whose items carry their own score and index, which lets an item in the middle be
 * removed or rescored without a search. A long random run compares the heap with a plain list that
 * holds the same items, and the other tests fix the order of equal scores, bulk inserts and the
 * refusal of items. Drain empties a heap to show its order.
 */
namespace WrynFramework.Tests;

public class BinaryHeapTests
{
    sealed class Item(float score, string name = "") : IBinaryHeapElement
    {
        public float sortScore { get; set; } = score;
        public int heapIndex { get; set; }
        public string Name => name;
        public void RebuildHeap<T>(BinaryHeap<T> heap) where T : class, IBinaryHeapElement => heap.RebuildAtIndex(heapIndex);
    }

    static List<float> Drain(BinaryHeap<Item> heap)
    {
        List<float> scores = [];
        while (heap.Pop() is { } item) scores.Add(item.sortScore);
        return scores;
    }

    [Fact]
    public void ThroughAnyMixOfChangesItPopsInOrderAndItemsKnowTheirPlace()
    {
        // The fixed seed makes a failing run repeatable.
        var random = new Random(5);
        var heap = new BinaryHeap<Item>(0, eBinaryHeapSortMode.kMin);
        List<Item> held = [];
        for (var step = 0; step < 3000; step++)
        {
            var item = held.Count > 0 ? held[random.Next(held.Count)] : null;
            switch (random.Next(5))
            {
                case 0 when item is not null:
                    heap.RemoveAt(item.heapIndex);
                    held.Remove(item);
                    break;
                case 1 when item is not null:
                    // The heap doesn't notice a new score by itself, so the item has to be rebuilt
                    // at its index before the heap is used again.
                    item.sortScore = random.Next(100);
                    item.RebuildHeap(heap);
                    break;
                // The guard itself pops. On an empty heap it gets null and the step falls through
                // to an insert, as the other cases do when nothing is held.
                case 2 when heap.Pop() is { } top:
                    Assert.Equal(held.Min(other => other.sortScore), top.sortScore);
                    held.Remove(top);
                    break;
                default:
                    held.Add(new Item(random.Next(100)));
                    heap.Insert(held[^1]);
                    break;
            }
            Assert.All(held, other => Assert.Same(other, heap.GetElement(other.heapIndex)));
        }
        heap.Sort(eBinaryHeapSortMode.kMax);
        Assert.Equal(held.Select(other => other.sortScore).OrderDescending(), Drain(heap));
        Assert.False(heap.HasValue());
    }

    [Fact]
    public void EqualScoresPopInTheHeapsOwnOrder()
    {
        var heap = new BinaryHeap<Item>(10, eBinaryHeapSortMode.kMin);
        foreach (var name in new[] { "A", "B", "C" }) heap.Insert(new Item(1, name));
        // When A leaves, the last item, C, takes the root, and as B isn't smaller it stays there
        // and pops next.
        Assert.Equal("ACB", heap.Pop()!.Name + heap.Pop()!.Name + heap.Pop()!.Name);
    }

    [Theory]
    [InlineData(eBinaryHeapBuildMode.kN)]
    [InlineData(eBinaryHeapBuildMode.kNLog)]
    public void ManyGoInAtOnce(eBinaryHeapBuildMode mode)
    {
        var heap = new BinaryHeap<Item>([new(5), new(3)], eBinaryHeapSortMode.kMin);
        heap.Insert([new(8), new(1), new(4)], mode);
        Assert.Equal([1, 3, 4, 5, 8], Drain(heap));
    }

    [Fact]
    public void ARefusedInsertChangesNothing()
    {
        var heap = new BinaryHeap<Item>((1 << 18) - 1, eBinaryHeapSortMode.kMin);
        // The same item fills all 262143 places, up to index 262142, so the next insert must be
        // refused. Its heapIndex is overwritten on the way, which does no harm as nothing here
        // reads it.
        var item = new Item(1);
        while (heap.GetElement((1 << 18) - 2) is null) heap.Insert(item);
        Assert.Throws<InvalidOperationException>(() => heap.Insert(item));
        Assert.Throws<NullReferenceException>(() => heap.Insert(null!));
        Assert.Null(heap.GetElement((1 << 18) - 1));
        heap.Clear();
        Assert.Null(heap.Top());
    }
}
