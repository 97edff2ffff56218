/*
 * Checks ListHelper's tolerant reads, random picks, insertion, deep copies and permutations.
 * Random results are tested either with conditions that leave one possible answer or with a wide
 * band over many draws. The two note classes exist for the copy test, which needs a base type and
 * a derived one.
 */
namespace WrynFramework.Tests;

public class ListHelperTests
{
    [Serializable]
    class Note
    {
        public string Text = "";
        public List<int> Numbers { get; set; } = [];
    }

    /// <summary>
    /// The signature is held by the primary constructor and has no setter, so a copy has it only if
    /// hidden state and the runtime type are carried over.
    /// </summary>
    [Serializable]
    sealed class SignedNote(string signature) : Note
    {
        public string Signature => signature;
    }

    [Fact]
    public void ReadingBesideTheListGivesTheDefault()
    {
        Assert.Equal([5, 0, 0], new[] { 1, 2, -1 }.Select(i => ListHelper.TryGet(new[] { 4, 5 }, i)));
        object?[] args = [3, "x", null, 3L];
        // Types must match exactly: the long 3 is not turned into an int and gives the default, as
        // null does.
        Assert.Equal([3, 7, 7, 7, 7], Enumerable.Range(0, 5).Select(i => ListHelper.TryGet(args, i, 7)));
        Assert.Equal(["none", "x"], Enumerable.Range(0, 2).Select(i => ListHelper.TryGet(args, i, "none")));
    }

    [Fact]
    public void PicksKeepToTheirConditions()
    {
        for (var i = 0; i < 50; i++)
        {
            Assert.Equal("b", ListHelper.RandomExclude(["a", "b", "a"], "a"));
            Assert.Equal(20, ListHelper.RandomByWeights([10, 20, 30], [0, 1, 0]));
        }
        Assert.Null(ListHelper.RandomExclude(["a"], "a"));
        Assert.Null(ListHelper.Random(new List<string>()));
        // Weight 3 of 4 makes about 3000 hits likely; the band is some eleven standard deviations
        // wide on each side, so chance will hardly break it.
        var picks = Enumerable.Range(0, 4000).Count(_ => ListHelper.RandomByWeights([1, 2], [1, 3]) == 2);
        Assert.InRange(picks, 2700, 3300);
    }

    [Theory]
    [InlineData(new[] { 1, -1 }, typeof(ArgumentException), "权重不能为负数")]
    [InlineData(new[] { 0, 0 }, typeof(InvalidOperationException), "总权重不能为0")]
    [InlineData(new[] { 1 }, typeof(ArgumentException), "金额数组和权重数组长度必须一致")]
    public void ImpossibleWeightsAreRefused(int[] weights, Type type, string message)
    {
        var failure = Record.Exception(() => ListHelper.RandomByWeights([1, 2], weights));
        Assert.Equal((type, message), (failure?.GetType(), failure?.Message));
    }

    [Fact]
    public void ListsGrowAreCopiedAndPermuted()
    {
        List<int> list = [1, 2];
        // Inserting past the end fills the gap with zeros, giving 1, 2, 0, 0, 9; inserting at a
        // used index replaces the value there.
        ListHelper.InsertItem(list, 4, 9);
        ListHelper.InsertItem(list, 0, 8);
        Assert.Equal([8, 2, 0, 0, 9], list);

        List<Note> notes = [new SignedNote("me") { Text = "a", Numbers = [1] }];
        // The same note stands in the list twice, so the copy must also hold one shared note and
        // not two equal ones.
        notes.Add(notes[0]);
        var copy = ListHelper.DeepClone(notes)!;
        notes[0].Numbers.Add(2);
        Assert.Equal(("a", 1, "me"), (copy[0].Text, copy[0].Numbers.Count, Assert.IsType<SignedNote>(copy[0]).Signature));
        Assert.Same(copy[0], copy[1]);
        Assert.NotSame(notes[0], copy[0]);
        Assert.Throws<ArgumentException>(() => ListHelper.DeepClone<ListHelperTests>(null));

        Assert.Equal(["abc", "acb", "bac", "bca", "cba", "cab"], ListHelper.GetPermutations(["a", "b", "c"]));
        Assert.Empty(ListHelper.GetPermutations([]));
    }
}
