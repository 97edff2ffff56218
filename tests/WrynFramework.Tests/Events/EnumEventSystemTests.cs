/*
 * Tests an event bus that calls the listeners of a key in the order they were registered, and
 * above all what happens when listeners change the list or throw during a send. Call makes
 * listeners that write a name into m_Calls and may then act on the bus, and Send returns the names
 * of one round. FreshProcess supplies the log lines that one test reads.
 */
namespace WrynFramework.Tests;

public class EnumEventSystemTests : FreshProcess
{
    enum Key { Next = 4 }

    readonly EnumEventSystem m_Bus = new();
    readonly List<string> m_Calls = [];

    /// <summary>
    /// Each use makes a new delegate with its own captured values, so two results are different
    /// listeners to the bus. To register or remove the same one again, keep it in a variable.
    /// </summary>
    OnEvent Call(string name, Action? then = null) => (_, _) =>
    {
        m_Calls.Add(name);
        then?.Invoke();
    };

    /// <summary>
    /// Clears the calls first, so the result holds this round alone. If a listener throws, the
    /// names so far stay in m_Calls.
    /// </summary>
    string Send()
    {
        m_Calls.Clear();
        m_Bus.Send(Key.Next);
        return string.Concat(m_Calls);
    }

    void Count(int key, object[] param) => m_Calls.Add($"{key}{param.Length}");

    [Fact]
    public void AListenerIsItsTargetAndMethod()
    {
        Log.CurLogFlag = LogFlag.ALL;
        Assert.False(m_Bus.Send(Key.Next));
        Assert.True(m_Bus.Register(Key.Next, Count));
        // This is another delegate object with the same target and method, which makes it equal to
        // the first, so it is refused. UnRegister below finds its listener in the same way.
        Assert.False(m_Bus.Register(Key.Next, new OnEvent(Count)));
        Assert.Equal(["<color=#808080>Already Register Same Event:Next</color>"], Texts);

        Assert.True(m_Bus.Send(4, "argument"));
        Assert.Equal(["41"], m_Calls);
        m_Bus.UnRegister(4, new OnEvent(Count));
        Assert.Equal("", Send());
        Assert.True(m_Bus.Send(Key.Next), "a key once known stays known");
    }

    [Fact]
    public void ListenersMayRemoveThemselvesAndEachOtherDuringASend()
    {
        OnEvent b = null!, c = Call("C");
        // The lambda captures the variable b and not its value, so b is set by the time a send
        // runs it. C is gone before its turn, and D must not be skipped although two entries
        // before it went.
        b = Call("B", () =>
        {
            m_Bus.UnRegister(Key.Next, b);
            m_Bus.UnRegister(Key.Next, c);
        });
        foreach (var listener in new[] { Call("A"), b, c, Call("D"), Call("E") }) m_Bus.Register(Key.Next, listener);
        Assert.Equal("ABDE", Send());
        Assert.Equal("ADE", Send());
    }

    [Fact]
    public void AListenerAddedDuringASendIsCalledInItButNotForEver()
    {
        var c = Call("C");
        m_Bus.Register(Key.Next, Call("A", () => m_Bus.Register(Key.Next, c)));
        m_Bus.Register(Key.Next, Call("B"));
        Assert.Equal("ABC", Send());

        OnEvent again = null!;
        // D puts itself back at the end during its own call. A send that simply ran to the end of
        // a growing list would never finish.
        again = Call("D", () =>
        {
            m_Bus.UnRegister(Key.Next, again);
            m_Bus.Register(Key.Next, again);
        });
        m_Bus.Register(Key.Next, again);
        Assert.Equal("ABCD", Send());
    }

    [Fact]
    public void AFailingListenerEndsOnlyItsOwnSend()
    {
        var fail = true;
        m_Bus.Register(Key.Next, Call("A"));
        m_Bus.Register(Key.Next, Call("B", () => { if (fail) throw new InvalidOperationException(); }));
        m_Bus.Register(Key.Next, Call("C"));
        // The exception leaves Send before C is called. The bus must not stay in its sending
        // state, or the next round wouldn't be complete.
        Assert.Throws<InvalidOperationException>(() => Send());
        Assert.Equal("AB", string.Concat(m_Calls));
        fail = false;
        Assert.Equal("ABC", Send());
    }

    [Fact]
    public void ARegisterDropsOnlyWhatItRegistered()
    {
        var mine = Call("mine");
        var shared = Call("shared");
        m_Bus.Register(Key.Next, shared);
        var register = new EventRegister(m_Bus);
        // The bus already knows this listener and refuses it, so the register doesn't own it and
        // leaves it in place on reset.
        register.Register(Key.Next, shared);
        register.Register(Key.Next, mine);
        register.Register(EngineEventID.OnLanguageChange, mine);
        register.OnCacheReset();
        m_Bus.Send(EngineEventID.OnLanguageChange);
        Assert.Equal("shared", Send());
        Assert.Null(register.eventSystem);
    }
}
