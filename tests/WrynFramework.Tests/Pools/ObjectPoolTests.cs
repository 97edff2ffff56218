/*
 * Checks the object pools: when an object is kept, when it is reset and what the limits do.
 * ObjectPool marks a stored object through cacheFlag, ListPool hands lists back empty, and
 * CustomPool works with the creation and reset functions it is given. The counters in Item and the
 * factory show calls that the return values hide.
 */
namespace WrynFramework.Tests;

public class ObjectPoolTests : FreshProcess
{
    sealed class Item : ICacheAble
    {
        public int Resets;
        public bool cacheFlag { get; set; }
        public void OnCacheReset() => Resets++;
    }

    readonly ObjectPool<Item> m_Pool = new();

    [Fact]
    public void AnObjectGoesInOnceAndComesOutAgain()
    {
        var item = m_Pool.Allocate();
        Assert.True(m_Pool.Recycle(item));
        // The flag set by the first Recycle refuses the second, which also skips the reset; stored
        // twice, one object could be handed to two users.
        Assert.False(m_Pool.Recycle(item));
        Assert.Equal((1, true, 1), (item.Resets, item.cacheFlag, m_Pool.currentCount));
        Assert.Same(item, m_Pool.Allocate());
        Assert.False(item.cacheFlag);
        Assert.False(m_Pool.Recycle(null));
    }

    [Fact]
    public void AFullPoolResetsTheObjectButDropsIt()
    {
        // The starting count is held to the maximum, so two objects are made and not five.
        m_Pool.Init(maxCount: 2, initCount: 5);
        Assert.Equal(2, m_Pool.currentCount);
        var extra = new Item();
        Assert.False(m_Pool.Recycle(extra));
        // The refused object was reset all the same, but its flag stays false because it is not in
        // the pool.
        Assert.Equal((1, false, 2), (extra.Resets, extra.cacheFlag, m_Pool.currentCount));
        // Lowering the limit drops the surplus at once.
        m_Pool.maxCacheCount = 1;
        Assert.Equal(1, m_Pool.currentCount);
    }

    [Fact]
    public void TheCreationCapOnlyEndsTheCounting()
    {
        m_Pool.maxCreateCount = 2;
        // Allocation goes on past the creation limit; only createCount stops at 2.
        for (var i = 0; i < 4; i++) Assert.NotNull(m_Pool.Allocate());
        Assert.Equal(2, m_Pool.createCount);
    }

    [Fact]
    public void AListComesBackEmpty()
    {
        var list = ListPool<int>.Allocate();
        list.AddRange([1, 2, 3]);
        ListPool<int>.Recycle(list);
        Assert.Same(list, ListPool<int>.Allocate());
        Assert.Empty(list);
    }

    [Fact]
    public void ACustomPoolBeginsFilledAndKeepsAllThatComesBack()
    {
        var made = 0;
        // Each new list holds its number, so an empty one can only have passed through the reset.
        // Three are made in advance and two more when the pool runs dry.
        var pool = new MainGame.CustomPool<List<int>>(() => [++made], list => list.Clear(), initCount: 3, maxCount: 3);
        var taken = Enumerable.Range(0, 5).Select(_ => pool.Allocate()).ToList();
        Assert.Equal((5, 0), (made, pool.CurCount));
        Assert.All(taken, list => Assert.True(pool.Recycle(list)));
        // All five are taken back although maxCount is 3.
        Assert.Equal(5, pool.CurCount);
        Assert.Empty(pool.Allocate());
    }
}
