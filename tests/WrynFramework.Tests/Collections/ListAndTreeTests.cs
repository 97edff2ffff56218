/*
 * Tests a linked list, a stack and a binary search tree, including what they do when empty. Text
 * walks a collection through its iterator and joins the elements, so one string shows both content
 * and order.
 */
namespace WrynFramework.Tests;

public class ListAndTreeTests
{
    sealed class Element(string name, float score) : IBinarySearchTreeElement
    {
        public float SortScore { get; set; } = score;
        public override string ToString() => name;
    }

    static string Text<T>(Iteratable<T> collection)
    {
        var text = "";
        for (var iterator = collection.Iterator(); iterator.HasNext;) text += iterator.Next;
        return text;
    }

    static SCLinkedList<int> List(params int[] items)
    {
        var list = new SCLinkedList<int>();
        foreach (var item in items) list.InsertTail(item);
        return list;
    }

    /// <summary>
    /// A negative position removes the head, as 0 would. One past the end removes nothing and
    /// returns false.
    /// </summary>
    [Theory]
    [InlineData(-5, true, "23")]
    [InlineData(1, true, "13")]
    [InlineData(2, true, "12")]
    [InlineData(3, false, "123")]
    public void AListRemovesByPosition(int index, bool removed, string left)
    {
        var list = List(1, 2, 3);
        Assert.Equal((removed, left), (list.RemoveAt(index), Text(list)));
    }

    [Fact]
    public void AListFindsAndRemovesTheFirstEqualElement()
    {
        var list = List(1, 2, 1);
        Assert.Equal((1, 2, -1), (list.TailData, list.Query(2) + 1, list.Query(4)));
        Assert.True(list.Remove(1));
        Assert.Equal("21", Text(list));
        list.InsertHead(3);
        // Accept must survive the removal of the element it is visiting, and still reach the rest.
        list.Accept(item => list.Remove(item));
        Assert.True(list.IsEmpty);
        list.RemoveHead();
        Assert.Equal((0, 0, false), (list.HeadData, list.TailData, list.RemoveAt(0)));
    }

    [Fact]
    public void AStackGivesTheLastFirst()
    {
        var stack = new SCStack<string>();
        stack.Push("a");
        stack.Push("b");
        // The tuple is evaluated from left to right, so Top looks at "a" between two pops and the
        // last Pop finds the stack empty.
        Assert.Equal(("b", "a", "a", null), (stack.Pop(), stack.Top(), stack.Pop(), stack.Pop()));
        Assert.True(stack.IsEmpty);
    }

    [Fact]
    public void ATreeStaysInOrderWhateverIsRemoved()
    {
        // The equal scores of b and c show that equals keep their order of insertion, and that
        // Remove takes the given element and not its equal.
        Element a = new("a", 3), b = new("b", 5), c = new("c", 5), d = new("d", 7), e = new("e", 8);
        var tree = new SCBinarySearchTree<Element>();
        tree.Insert([b, a, e, c, d]);
        Assert.Equal("abcde", Text(tree));

        tree.Remove(b);
        Assert.Equal("acde", Text(tree));
        // Remove finds its way by score, so an element whose score was changed inside the tree
        // isn't found until the old score is back.
        d.SortScore = 1;
        tree.Remove(d);
        Assert.Equal("acde", Text(tree));
        d.SortScore = 7;
        foreach (var (element, left) in new[] { (e, "acd"), (a, "cd"), (d, "c"), (c, ""), (c, "") })
        {
            tree.Remove(element);
            Assert.Equal(left, Text(tree));
        }
        Assert.Null(tree.Iterator().Next);
        // The elements go in one by one: a is already in the tree when the null throws, and b is
        // never reached.
        Assert.Throws<NullReferenceException>(() => tree.Insert([a, null!, b]));
        Assert.Equal("a", Text(tree));
    }
}
