namespace MainGame;

/// <summary>
/// Who holds the board at the moment. Each takes a hold of its own and gives it back, so that nobody ends what another still
/// does. A new deal begins without any, and what still runs for the old one holds nothing any more.
/// </summary>
public sealed class BoardHolds
{
    readonly List<Hold> _holds = [];

    /// <summary>A hold was taken or given back.</summary>
    public event Action? Changed;

    /// <summary>Any of these is at work.</summary>
    public bool Any(BoardWork works)
    {
        // Asked several times a frame, in which nothing is to be allocated.
        foreach (var hold in _holds)
            if ((hold.Work & works) != 0) return true;
        return false;
    }

    /// <summary>Holds the board until the answer is disposed of.</summary>
    public IDisposable Take(BoardWork work)
    {
        var hold = new Hold(this, work);
        _holds.Add(hold);
        Changed?.Invoke();
        return hold;
    }

    /// <summary>The same for those who only say on and off: one hold of each kind.</summary>
    public void Switch(BoardWork work, bool on)
    {
        if (on == Any(work)) return;
        if (on) Take(work);
        else _holds.Find(hold => hold.Work == work)?.Dispose();
    }

    public void Reset()
    {
        _holds.Clear();
        Changed?.Invoke();
    }

    sealed class Hold(BoardHolds holds, BoardWork work) : IDisposable
    {
        public BoardWork Work => work;

        public void Dispose()
        {
            if (holds._holds.Remove(this)) holds.Changed?.Invoke();
        }
    }
}
