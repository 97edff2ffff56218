namespace WrynFramework.Tests;

public class RandomTests
{
    enum Letter { A, B, C }

    [Fact]
    public void ASeedFixesTheDraw()
    {
        RandomHelper.Start(5);
        var expected = RandomHelper.Range(0, 1000);
        RandomHelper.Start(5);
        new List<int> { 1, 2, 3 }.Shuffle();
        Assert.Equal(expected, RandomHelper.Range(0, 1000));
        Assert.Equal([58, 5, 53], new[] { 0, 2531011, 505908858 }.Select(seed => RandomHelper.Range(0, 100, seed)));
        Assert.Equal(-755606699, RandomHelper.CalSeed(505908858));
        Assert.Equal(38 / 65535f, RandomHelper.Range(0f, 1f, 0));
    }

    [Fact]
    public void DrawsFromManyThreadsStayInRange()
    {
        var counts = new int[5];
        Parallel.For(0, 50000, _ => Interlocked.Increment(ref counts[RandomHelper.Range(10, 15) - 10]));
        Assert.All(counts, count => Assert.InRange(count, 9000, 11000));
        Assert.Equal((5, 5L, 5f), (RandomHelper.Range(5, 3), RandomHelper.Range(5L, 5L), RandomHelper.Range(5f, float.NaN)));
    }

    [Fact]
    public void MembersAreDrawnWithoutTheExcluded()
    {
        var drawn = Enumerable.Range(0, 200).Select(_ => EnumHelper.GetRandomEnum(Letter.B)).ToHashSet();
        Assert.Equal([Letter.A, Letter.C], drawn.Order());
        Assert.Equal([Letter.A, Letter.B, Letter.C], EnumHelper.GetRandomEnumByCount<Letter>(3, [])!.Order());
        Assert.Null(EnumHelper.GetRandomEnumByCount<Letter>(4, []));
        Assert.Throws<ArgumentException>(() => EnumHelper.GetRandomEnum([Letter.A, Letter.B, Letter.C]));
        Assert.Empty(EnumHelper.GetRandomEnumByCount(0, [Letter.A])!);
    }
}
