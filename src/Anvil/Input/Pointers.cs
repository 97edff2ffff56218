using System.Numerics;

namespace Anvil;

public enum PointerAction { Down, Move, Up }

/// <summary>
/// Brings what pointers do to the nodes. A press goes to the nearest node around the hit that heeds presses or clicks,
/// and that node keeps the pointer until it goes up, wherever it is then.
/// </summary>
public sealed class Pointers
{
    sealed class Held
    {
        public required PointerEvent Event;
        public Node? Press, Click, Drag;
    }

    /// <summary>
    /// What a click opens is there so many frames later, and covers what lies below. A second finger, or a click that came while
    /// the game was busy, waits for that.
    /// </summary>
    const int FramesToOpen = 2;

    readonly Queue<(PointerAction Action, int Id, Vector2 Position)> _posted = new();
    readonly List<Held> _held = [];
    Vector2 _wheel;
    int _pause;

    /// <summary>The way after which a press becomes a drag, as a hand's tremble shouldn't.</summary>
    static float DragThreshold => MathF.Max(10, MathF.Ceiling(Stage.Current.Host.Dpi / 40));

    /// <summary>A pointer went down in this frame, wherever.</summary>
    public bool PressedThisFrame { get; private set; }

    /// <summary>Where the last pointer is, in the world.</summary>
    public Vector2 Position { get; private set; }

    public int HeldCount => _held.Count;

    /// <summary>Something was posted that the nodes haven't heard of yet.</summary>
    public bool Waiting => _posted.Count > 0;

    /// <summary>Takes what the host saw. It is delivered at the start of the next frame.</summary>
    public void Post(PointerAction action, Vector2 position, int id = 0) => _posted.Enqueue((action, id, position));

    /// <summary>Takes a turn of the wheel, for what is under the pointer.</summary>
    public void PostWheel(Vector2 position, Vector2 notches) => (Position, _wheel) = (position, _wheel + notches);

    internal void Deliver()
    {
        if (_wheel != Vector2.Zero)
        {
            var notches = _wheel;
            _wheel = Vector2.Zero;
            Tell<IPointerWheel>(Nearest<IPointerWheel>(Stage.Current.DrawList.HitTest(Position)?.Node), w => w.PointerWheel(notches));
        }
        PressedThisFrame = false;
        if (_pause > 0) _pause--;
        while (_pause == 0 && _posted.TryDequeue(out var posted))
        {
            Position = posted.Position;
            var held = HeldBy(posted.Id);
            switch (posted.Action)
            {
                case PointerAction.Down:
                    if (held is not null) Up(held, cancelled: true);
                    Down(posted.Id, posted.Position);
                    break;
                case PointerAction.Move when held is not null: Move(held, posted.Position); break;
                case PointerAction.Up when held is not null:
                    if (held.Event.Position != posted.Position) Move(held, posted.Position);
                    Up(held, cancelled: false);
                    break;
            }
        }
    }

    /// <summary>The node was switched off: what it holds ends.</summary>
    internal void Release(Node node)
    {
        for (var i = _held.Count - 1; i >= 0; i--)
            if (i < _held.Count && (_held[i].Press == node || _held[i].Click == node || _held[i].Drag == node)) Up(_held[i], cancelled: true);
    }

    internal void ReleaseAll()
    {
        while (_held.Count > 0) Up(_held[^1], cancelled: true);
    }

    void Down(int id, Vector2 position)
    {
        PressedThisFrame = true;
        var hit = Stage.Current.DrawList.HitTest(position)?.Node;
        var held = new Held
        {
            Event = new() { Id = id, Position = position, PressPosition = position },
            Press = Nearest<IPointerPress>(hit),
            Click = Nearest<IPointerClick>(hit),
            Drag = Nearest<IPointerDrag>(hit),
        };
        // Of two nodes that heed presses and clicks only the inner one is meant.
        if (held is { Press: { } press, Click: { } click } && press != click)
            if (press.IsBelow(click)) held.Click = null;
            else held.Press = null;
        _held.Add(held);
        Tell<IPointerPress>(held.Press, h => h.PointerDown(held.Event));
    }

    void Move(Held held, Vector2 position)
    {
        var pointer = held.Event;
        pointer.Delta = position - pointer.Position;
        pointer.Position = position;
        if (held.Drag is null) return;
        if (!pointer.Dragging)
        {
            if (Vector2.Distance(position, pointer.PressPosition) < DragThreshold) return;
            pointer.Dragging = true;
            if ((held.Press ?? held.Click) is { } pressed && pressed != held.Drag)
            {
                pointer.Cancelled = true;
                var press = held.Press;
                held.Press = held.Click = null;
                Tell<IPointerPress>(press, h => h.PointerUp(pointer));
                pointer.Cancelled = false;
            }
            Tell<IPointerDrag>(held.Drag, h => h.DragStarted(pointer));
        }
        Tell<IPointerDrag>(held.Drag, h => h.Dragged(pointer));
    }

    void Up(Held held, bool cancelled)
    {
        _held.Remove(held);
        var pointer = held.Event;
        pointer.Cancelled = cancelled;
        // Who hears of the release may move things about: what lay there before it counts.
        var over = cancelled ? null : Nearest<IPointerClick>(Stage.Current.DrawList.HitTest(pointer.Position)?.Node);
        Tell<IPointerPress>(held.Press, h => h.PointerUp(pointer));
        if (over == held.Click && over is { ActiveInTree: true })
        {
            _pause = FramesToOpen;
            Tell<IPointerClick>(over, h => h.PointerClick(pointer));
        }
        if (pointer.Dragging) Tell<IPointerDrag>(held.Drag, h => h.DragEnded(pointer));
        pointer.Dragging = false;
    }

    Held? HeldBy(int id)
    {
        foreach (var held in _held)
            if (held.Event.Id == id) return held;
        return null;
    }

    static Node? Nearest<T>(Node? node) where T : class
    {
        for (; node is not null; node = node.Parent)
            foreach (var component in node.Components)
                if (component is T && component.Enabled) return node;
        return null;
    }

    static void Tell<T>(Node? node, Action<T> tell) where T : class
    {
        if (node is not { Alive: true }) return;
        for (var i = 0; i < node.Components.Count; i++)
            if (node.Components[i] is T listener && node.Components[i].Enabled) Journal.Guard(listener, tell, listener);
    }
}
