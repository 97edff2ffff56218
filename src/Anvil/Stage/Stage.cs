using System.Numerics;
using SkiaSharp;

namespace Anvil;

/// <summary>
/// One screen, one thread, one frame after the other. A frame goes: input, start hooks, updates, routines, tweens, tasks,
/// late updates, layout, drawing, and last what was to be destroyed.
/// </summary>
public sealed class Stage : IDisposable
{
    /// <summary>The screen in most windows, and what a wide one has room for at least.</summary>
    static readonly Vector2 Column = new(1080, 1920);

    /// <summary>From this proportion on a window is wide: nearly 4:3, since a maximised one leaves room for the system's bars.</summary>
    const float WideFrom = 1.3f;

    static Stage? _current;

    readonly HookList<IUpdate> _updates = new();
    readonly HookList<ILateUpdate> _lateUpdates = new();
    readonly HookList<Routine> _routines = new();
    readonly Queue<Component> _toStart = new();
    readonly List<object> _toDestroy = [];
    readonly SynchronizationContext? _outerContext;
    readonly MainThread _mainThread = new();
    Arrangement _arrangement;

    public Stage(Host? host = null)
    {
        if (_current is not null) throw new InvalidOperationException("Another stage is open: dispose of it first");
        _current = this;
        _outerContext = SynchronizationContext.Current;
        SynchronizationContext.SetSynchronizationContext(_mainThread);
        Host = host ?? new();
        Root = new("Stage", Size);
        FollowWindow();
        Root.Add(new Canvas { CatchesPointer = true });
    }

    /// <summary>
    /// The virtual screen: a column of 1080 x 1920 units, or as much as a wide window shows at that height. Its middle is the
    /// world's origin; y points up.
    /// </summary>
    public static Vector2 Size { get; private set; } = Column;

    /// <summary>How far a tall window reaches above the screen, and as far below it.</summary>
    public float Margin { get; private set; }

    /// <summary>When set, the screen has the window's proportions whatever they are, and room for so much at least. So tools use all of a window.</summary>
    public Vector2? LeastSize
    {
        get;
        set
        {
            field = value;
            FollowWindow();
        }
    }

    /// <summary>The player reads from right to left: wide places are mirrored.</summary>
    public bool Mirrored
    {
        get;
        set
        {
            field = value;
            FollowWindow();
        }
    }

    /// <summary>The screen has another size or margin, or its nodes other places.</summary>
    public event Action? Rearranged;

    public static Stage Current => _current ?? throw new InvalidOperationException("No stage is open");
    public static bool IsOpen => _current is not null;

    public Host Host { get; }
    public Clock Clock { get; } = new();
    public Node Root { get; }
    public Tweens Tweens { get; } = new();
    public Pointers Pointers { get; } = new();
    public Assets Assets { get; } = new();
    public DrawList DrawList { get; } = new();
    internal Waits Waits { get; } = new();
    internal Layouts Layouts { get; } = new();

    /// <summary>The program ends: no hook for disabling or destroying runs any more.</summary>
    public bool Quitting { get; private set; }
    public bool Paused { get; private set; }
    public bool Focused { get; private set; } = true;

    /// <summary>Something is made ready step by step: the steps follow each other without waiting for the display.</summary>
    public bool Preparing { get; set; }

    /// <summary>Where the player types now; it gets all keys. The host may show a keyboard for it.</summary>
    public TextInput? Typing { get; internal set; }

    /// <summary>The window was minimised (true) or restored.</summary>
    public event Action<bool>? PauseChanged;
    public event Action<bool>? FocusChanged;
    public event Action? QuitStarted;
    /// <summary>A key went down; Escape is the back key.</summary>
    public event Action<string>? KeyPressed;

    /// <summary>All that a frame changes has changed, and nobody has seen it yet. Comes also before frames stop: in a pause, and at the end.</summary>
    public static event Action? Settled;

    /// <summary>Plays one frame, and has the host show it.</summary>
    public void Step(double seconds)
    {
        Play(seconds);
        Host.Show(this);
        DestroyNow();
    }

    /// <summary>Plays one frame that nobody is to see.</summary>
    public void Skip(double seconds)
    {
        Play(seconds);
        DestroyNow();
    }

    void Play(double seconds)
    {
        Clock.Advance(seconds);
        FollowWindow();
        Pointers.Deliver();
        while (_toStart.TryDequeue(out var component)) component.RunStart();
        _updates.ForEach(static c => c.Update());
        _routines.ForEach(static r => r.Step());
        Tweens.Update(Clock.Delta, Clock.RealDelta);
        Waits.Update(Clock);
        _mainThread.RunPosted();
        _lateUpdates.ForEach(static c => c.LateUpdate());
        Layouts.Update();
        Settle();
        Host.Sound.Update(seconds);
    }

    /// <summary>Draws only what has changed, on the surface that shows what was drawn so the last time. Answers whether anything has.</summary>
    public bool Refresh(SKSurface surface) => DrawList.Refresh(surface);

    /// <summary>Draws all that is to be seen, on any surface.</summary>
    public void Draw(SKSurface surface) => DrawList.Draw(surface);

    public void SetPaused(bool paused)
    {
        if (paused == Paused) return;
        Paused = paused;
        Raise(PauseChanged, listener => listener(paused));
        Settle();
    }

    public void SetFocused(bool focused)
    {
        if (focused == Focused) return;
        Focused = focused;
        if (!focused) Pointers.ReleaseAll();
        Raise(FocusChanged, listener => listener(focused));
    }

    public void EnterText(string text)
    {
        if (Typing is { } field) Journal.Guard(() => field.Enter(text), field);
    }

    public void PressKey(string key)
    {
        if (Typing is { } field) Journal.Guard(() => field.Press(key), field);
        else Raise(KeyPressed, listener => listener(key));
    }

    /// <summary>Says farewell as a closing window does: paused first, then quitting.</summary>
    public void Quit()
    {
        if (Quitting) return;
        SetPaused(true);
        Raise(QuitStarted, static listener => listener());
        Settle();
        Quitting = true;
    }

    /// <summary>Destroys all below the root that isn't marked to stay.</summary>
    public void ClearScene()
    {
        foreach (var node in Root.Children.ToArray())
            if (!node.Persistent) node.Destroy();
    }

    /// <summary>Ends without a farewell, as a killed program does, so that another stage can open.</summary>
    public void Dispose()
    {
        if (_current != this) return;
        Quitting = true;
        Host.Sound.StopAll();
        SynchronizationContext.SetSynchronizationContext(_outerContext);
        _current = null;
        Size = Column;
    }

    /// <summary>Draw order and pointer order are worked out anew before they are next used.</summary>
    internal static void TreeChanged()
    {
        if (_current is { } stage) stage.DrawList.Stale = true;
    }

    internal void Register(Component component)
    {
        if (component is IUpdate update) _updates.Add(update);
        if (component is ILateUpdate late) _lateUpdates.Add(late);
        if (component is ILayout layout) Layouts.Add(layout);
    }

    internal void Unregister(Component component)
    {
        if (component is IUpdate update) _updates.Remove(update);
        if (component is ILateUpdate late) _lateUpdates.Remove(late);
        if (component is ILayout layout) Layouts.Remove(layout);
    }

    internal void StartLater(Component component) => _toStart.Enqueue(component);

    internal void Start(Routine routine)
    {
        routine.Step();
        if (!routine.Done) _routines.Add(routine);
    }

    internal void Stop(Routine routine) => _routines.Remove(routine);

    internal void DestroyLater(object thing) => _toDestroy.Add(thing);

    void FollowWindow()
    {
        var window = new Vector2(Host.WindowSize.Width, Host.WindowSize.Height);
        var isWide = LeastSize is null && window.X >= WideFrom * window.Y;
        var least = LeastSize ?? Column;
        var size = isWide || LeastSize is not null ? window / MathF.Min(window.X / least.X, window.Y / least.Y) : Column;
        var arrangement = !isWide ? Arrangement.Column : Mirrored ? Arrangement.WideMirrored : Arrangement.Wide;
        var margin = (window.Y / MathF.Min(window.X / size.X, window.Y / size.Y) - size.Y) / 2;
        if ((size, margin, arrangement) == (Size, Margin, _arrangement)) return;
        (Root.Rect.SizeDelta, Size, Margin, _arrangement) = (size, size, margin, arrangement);
        Root.Arrange(arrangement);
        Raise(Rearranged, static listener => listener());
    }

    void DestroyNow()
    {
        for (var i = 0; i < _toDestroy.Count; i++)
            if (_toDestroy[i] is Node node) node.DestroyNow();
            else ((Component)_toDestroy[i]).DestroyNow();
        _toDestroy.Clear();
    }

    static void Settle() => Raise(Settled, static listener => listener());

    /// <summary>Tells all listeners, whether or not one of them fails.</summary>
    static void Raise<T>(T? listeners, Action<T> tell) where T : Delegate
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners)) Journal.Guard(listener, tell);
    }
}
