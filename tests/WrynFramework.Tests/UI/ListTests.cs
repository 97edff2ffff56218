/*
 * Checks a scrolling list that draws many entries with few item nodes. The constructor builds a
 * view, its content and a blueprint, then gives the list ten entries; the render and click
 * callbacks record indexes in two lists that the tests compare. Tap and the pointer posts act as
 * the user's finger, and Step lets the stage take them in.
 */
using System.Numerics;
using Anvil;

namespace WrynFramework.Tests.UI;

public sealed class ListTests : StageTest
{
    readonly USimpleListView m_List;
    readonly List<int> m_Rendered = [], m_Clicked = [];
    readonly Node m_Content;

    public ListTests()
    {
        var view = new Node("list", Root);
        // With items 100 high, 250 shows two and a half of them; the list renders four, 0 to 3.
        view.Rect.Size = new(300, 250);
        m_Content = new Node("content", view);
        view.Add(new ScrollView { Content = m_Content });
        var item = new Node("item");
        item.Rect.Size = new(300, 100);
        item.Add<RaycastArea>();
        m_List = view.Add(new USimpleListView { itemBlueprint = item });
        // Both callbacks are set before SetDataCount, which renders the first items at once.
        m_List.SetCellRenderAction((_, index) => m_Rendered.Add(index));
        m_List.SetItemClickAction(m_Clicked.Add);
        m_List.SetDataCount(10);
    }

    void Tap(Vector2 place)
    {
        Stage.Pointers.Post(PointerAction.Down, place);
        // A step after each post lets press and release arrive in separate frames.
        Step();
        Stage.Pointers.Post(PointerAction.Up, place);
        Step();
    }

    [Fact]
    public void ItemsInSightAreUsedAgainAsTheListScrolls()
    {
        Assert.Equal([0, 1, 2, 3], m_Rendered);
        m_Rendered.Clear();
        m_List.Jump2Index(9);
        Step();
        // Ten items are 1000 high, so at the end the view covers 750 to 1000, which touches items
        // 7, 8 and 9.
        Assert.Equal([7, 8, 9], m_List.GetRenderedIndices().Order());
        Assert.Equal([7, 8, 9], m_Rendered);
        Assert.Equal(4, m_Content.Children.Count);

        // The view reaches from -125 to 125 around the centre. Item 9 fills -125 to -25 and item 7
        // begins at 75, so these taps hit 9 and then 7.
        Tap(new(0, -100));
        Tap(new(0, 100));
        Assert.Equal([9, 7], m_Clicked);
    }

    [Fact]
    public void AListWithoutDataCanBeMovedAndAsked()
    {
        var view = new Node("list", Root);
        view.Add(new ScrollView { Content = new Node("content", view) });
        var list = view.Add(new USimpleListView { itemBlueprint = new Node("item") });
        list.SetItemClickAction(null);
        list.Jump2Index(3);
        list.Move2Next();
        // Without entries the list reports the top, (0, 1), whatever moves were asked for.
        Assert.Equal(Vector2.UnitY, list.normalizedPosition);
        Assert.Empty(list.GetRenderedIndices());
    }

    [Fact]
    public void NextGoesDownAndANewCountBeginsAnew()
    {
        m_List.Move2Next();
        Step(4);
        // One item is a ninth of the way, as ten items have nine steps between them; 1 is the top.
        Assert.Equal(1 - 1 / 9f, m_List.normalizedPosition.Y, 0.001f);
        m_List.Move2Pre();
        Step(4);
        Assert.Equal(1, m_List.normalizedPosition.Y, 0.001f);
        m_List.SetDataCount(1);
        Assert.Equal([0], m_List.GetRenderedIndices());
        m_List.SetDataCount(0);
        Assert.DoesNotContain(m_Content.Children, child => child.Active);
    }

    [Fact]
    public void AListThatIsMovedByHandStaysInRange()
    {
        var scroll = m_List.Node.Get<ScrollView>()!;
        // With the scroll view off, ScrollRectProtect is what brings the content back.
        scroll.Enabled = false;
        m_List.Node.Add<ScrollRectProtect>();
        m_Content.LocalPosition -= new Vector3(0, 300, 0);
        Assert.True(scroll.Position.Y > 1);
        Step();
        Assert.Equal(1, scroll.Position.Y, 0.001f);
    }

    [Fact]
    public void AListThatAdjustsItselfRestsWithAnItemInTheMiddle()
    {
        m_List.autoAdjustPosition = true;
        Stage.Pointers.Post(PointerAction.Down, new(0, -100));
        // Dragging up by 190 puts 190 + 125 = 315 of the content in the middle of the view. That
        // lies in item 3, from 300 to 400, whose centre then settles at 0.
        Stage.Pointers.Post(PointerAction.Move, new(0, 90));
        Step();
        Stage.Pointers.Post(PointerAction.Up, new(0, 90));
        Step(10);
        Assert.Equal(0, m_List.GetCellRootByIndex(3)!.Position.Y, 0.1f);
    }

    [Fact]
    public void AHigherListShowsMore()
    {
        m_List.ForceUpdateList(new(300, 450));
        Assert.Equal(Enumerable.Range(0, 6), m_List.GetRenderedIndices().Order());
        Assert.Equal(6, m_List.GetCurrentShowItemNum());
        // The margin of 4 widens the range past the last rendered index: 5 + 4 = 9.
        Assert.Contains(9, m_List.GetRenderedIndicesHash(4));
    }
}
