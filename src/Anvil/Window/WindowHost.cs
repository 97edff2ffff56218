using System.Globalization;
using System.Numerics;
using System.Runtime.InteropServices;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Anvil;

/// <summary>
/// A window on the desktop, with its pointers, keys and sound.
/// </summary>
public sealed unsafe class WindowHost : Host, IDisposable
{
    const SDL_WindowFlags Flags = SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY;

    readonly SDL_Window* _window;
    readonly ISoundOutput _sound;
    readonly Pace _pace = new();
    Screen _screen;
    bool _uncovered;

    /// <param name="size">The window's first size; by default the one it had last, or what suits the display.</param>
    /// <param name="shape">The proportions that suit the program; by default the virtual screen's.</param>
    public WindowHost(string title, string dataFolder, SKSizeI? size = null, Vector2? shape = null)
    {
        DataFolder = dataFolder;
        SDL_SetHint(SDL_HINT_APP_NAME, title);
        SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
        // What the processor has drawn is to go straight to the window, not through an OpenGL that it plays as well.
        SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0");
        if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO)) throw new InvalidOperationException($"There is no display: {SDL_GetError()}");

        var first = size ?? FittingSize(LastSize(), shape ?? Stage.Size);
        if (GlScreen.MayHelp)
        {
            GlScreen.Ask();
            _window = SDL_CreateWindow(title, first.Width, first.Height, Flags | SDL_WindowFlags.SDL_WINDOW_OPENGL | SDL_WindowFlags.SDL_WINDOW_HIDDEN);
        }
        var screen = _window == null ? null : GlScreen.Open(_window);
        if (screen is null)
        {
            Journal.Info($"No graphics card, drawing on the processor: {SDL_GetError()}");
            if (_window != null) SDL_DestroyWindow(_window);
            _window = SDL_CreateWindow(title, first.Width, first.Height, Flags | SDL_WindowFlags.SDL_WINDOW_HIDDEN);
            if (_window == null) throw new InvalidOperationException($"No window: {SDL_GetError()}");
        }
        _screen = screen ?? (Screen)new PlainScreen();
        SDL_SetWindowMinimumSize(_window, 270, 480);
        // Only now: the first window may have made way for another.
        SDL_ShowWindow(_window);
        SDL_DisableScreenSaver();
        _sound = SdlOutput.Open() ?? (ISoundOutput)new SilentOutput();
    }

    /// <summary>Takes the icon from an ICO file that has it in this size.</summary>
    public void SetIcon(string file, int size = 128)
    {
        using var icon = SKBitmap.Decode(file, new SKImageInfo(size, size, SKColorType.Rgba8888, SKAlphaType.Unpremul));
        if (icon is null) return;
        var surface = SDL_CreateSurfaceFrom(size, size, SDL_PIXELFORMAT_RGBA32, icon.GetPixels(), icon.RowBytes);
        SDL_SetWindowIcon(_window, surface);
        SDL_DestroySurface(surface);
    }

    public override ISoundOutput Sound => _sound;

    public override string Clipboard { get => SDL_GetClipboardText() ?? ""; set => SDL_SetClipboardText(value); }

    public override Task<string?> AskForFile(bool toSave, string location) => FileDialog.Ask(_window, toSave, location);

    /// <summary>Pixels of the virtual screen to an inch.</summary>
    public override float Dpi => 96 * SDL_GetWindowDisplayScale(_window) / SDL_GetWindowPixelDensity(_window) / DrawList.Fit(WindowSize);

    public override float TextScale => SDL_GetWindowDisplayScale(_window);

    public override int MaxFrameRate => (int)RefreshRate;

    public override void GiveUp(string reason)
    {
        Tell(SDL_GetWindowTitle(_window) ?? "", reason);
        base.GiveUp(reason);
    }

    /// <summary>Says something to the player, with or without a window, and waits until it was read.</summary>
    public static void Tell(string title, string message)
    {
        Console.Error.WriteLine(message);
        SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_INFORMATION, title, message, null);
    }

    float RefreshRate
    {
        get
        {
            var mode = SDL_GetCurrentDisplayMode(SDL_GetDisplayForWindow(_window));
            return mode == null || mode->refresh_rate < 1 ? base.MaxFrameRate : mode->refresh_rate;
        }
    }

    /// <summary>Whether the player can see the window.</summary>
    bool IsSeen => (SDL_GetWindowFlags(_window) & (SDL_WindowFlags.SDL_WINDOW_HIDDEN | SDL_WindowFlags.SDL_WINDOW_MINIMIZED | SDL_WindowFlags.SDL_WINDOW_OCCLUDED)) == 0;

    public override SKSizeI WindowSize
    {
        get
        {
            int width, height;
            SDL_GetWindowSize(_window, &width, &height);
            return new(width, height);
        }
    }

    /// <summary>Plays until the player closes the window or the game wants to end.</summary>
    public void Run(Stage stage)
    {
        using var interrupted = PosixSignalRegistration.Create(PosixSignal.SIGINT, Leave);
        using var terminated = PosixSignalRegistration.Create(PosixSignal.SIGTERM, Leave);
        KeepPace();
        while (!stage.Quitting)
        {
            // Nothing moves while the window is minimised.
            bool woken = SDL_WaitEventTimeout(null, stage.Paused ? 500 : stage.Preparing || stage.Pointers.Waiting ? 0 : _pace.IdleTime);
            var waits = !stage.Preparing;
            if (!stage.Paused && waits)
            {
                _pace.WaitForFrame();
                // First: what the player begins now isn't to begin with a leap.
                if (woken && _pace.EndRest() is > 0 and var rest) stage.Skip(rest);
            }
            SDL_Event happened;
            while (SDL_PollEvent(&happened)) Heed(stage, happened);
            if (QuitAsked) stage.Quit();
            if (stage.Paused) continue;
            if (stage.Typing is not null != SDL_TextInputActive(_window))
                _ = stage.Typing is null ? SDL_StopTextInput(_window) : SDL_StartTextInput(_window);
            stage.Step(_pace.Step(waits));
        }
        RememberSize();

        void Leave(PosixSignalContext signal)
        {
            signal.Cancel = true;
            Quit();
        }
    }

    public override void Show(Stage stage)
    {
        if (!IsSeen || !stage.Refresh(_screen.Begin(_window)) && !_uncovered) return;
        _pace.Changed(stage.DrawList.Way);
        var areas = _uncovered ? default : stage.DrawList.Changes;
        _uncovered = false;
        if (_screen.Present(_window, areas)) return;
        Journal.Warning($"The graphics device is lost, opening it again: {SDL_GetError()}");
        _screen.Dispose();
        // The driver may need a moment.
        SDL_Delay(500);
        _screen = GlScreen.Open(_window) ?? (Screen)new PlainScreen();
        KeepPace();
    }

    /// <summary>Shows a drawing of one's own, or these areas of it.</summary>
    public void Show(Action<SKSurface> draw, ReadOnlySpan<SKRectI> areas = default)
    {
        draw(_screen.Begin(_window));
        _screen.Present(_window, areas);
    }

    /// <summary>Follows the display that the window is on.</summary>
    void KeepPace()
    {
        _pace.SetRefreshRate(RefreshRate);
        _screen.ShowEvery(Pace.Divisor(RefreshRate));
    }

    public void Dispose()
    {
        (_sound as IDisposable)?.Dispose();
        _screen.Dispose();
        SDL_DestroyWindow(_window);
        SDL_Quit();
    }

    void Heed(Stage stage, SDL_Event happened)
    {
        switch (happened.Type)
        {
            case SDL_EventType.SDL_EVENT_QUIT: stage.Quit(); break;
            case SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED: Pause(stage, true); break;
            case SDL_EventType.SDL_EVENT_WINDOW_RESTORED: Pause(stage, false); break;
            case SDL_EventType.SDL_EVENT_WINDOW_EXPOSED: _uncovered = true; break;
            case SDL_EventType.SDL_EVENT_WINDOW_DISPLAY_CHANGED or SDL_EventType.SDL_EVENT_DISPLAY_CURRENT_MODE_CHANGED: KeepPace(); break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST: stage.SetFocused(false); break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED: stage.SetFocused(true); break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN when stage.Typing is not null && IsPaste(happened.key): stage.EnterText(Clipboard); break;
            // A key held down repeats for who types, and is one press for the game.
            case SDL_EventType.SDL_EVENT_KEY_DOWN when !happened.key.repeat || stage.Typing is not null: stage.PressKey(SDL_GetKeyName(happened.key.key) ?? ""); break;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT: stage.EnterText(happened.text.GetText() ?? ""); break;

            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN when happened.button.button == SDL_BUTTON_LEFT:
                stage.Pointers.Post(PointerAction.Down, ToWorld(happened.button.x, happened.button.y));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION:
                stage.Pointers.Post(PointerAction.Move, ToWorld(happened.motion.x, happened.motion.y));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP when happened.button.button == SDL_BUTTON_LEFT:
                stage.Pointers.Post(PointerAction.Up, ToWorld(happened.button.x, happened.button.y));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                stage.Pointers.PostWheel(ToWorld(happened.wheel.mouse_x, happened.wheel.mouse_y), new(happened.wheel.x, happened.wheel.y));
                break;

            case SDL_EventType.SDL_EVENT_FINGER_DOWN: Touch(PointerAction.Down); break;
            case SDL_EventType.SDL_EVENT_FINGER_MOTION: Touch(PointerAction.Move); break;
            case SDL_EventType.SDL_EVENT_FINGER_UP or SDL_EventType.SDL_EVENT_FINGER_CANCELED: Touch(PointerAction.Up); break;
        }

        void Touch(PointerAction action)
        {
            var (finger, size) = (happened.tfinger, WindowSize);
            // The mouse is pointer 0.
            stage.Pointers.Post(action, ToWorld(finger.x * size.Width, finger.y * size.Height), 1 + (int)((ulong)finger.fingerID % int.MaxValue));
        }
    }

    static bool IsPaste(SDL_KeyboardEvent key) =>
        key.key == SDL_Keycode.SDLK_V && (key.mod & (SDL_Keymod.SDL_KMOD_CTRL | SDL_Keymod.SDL_KMOD_GUI)) != 0;

    void Pause(Stage stage, bool paused)
    {
        stage.SetPaused(paused);
        if (_sound is SdlOutput output) output.Silent = paused;
    }

    Vector2 ToWorld(float x, float y)
    {
        var size = WindowSize;
        return new Vector2(x - size.Width / 2f, size.Height / 2f - y) / DrawList.Fit(size);
    }

    string SizeFile => Path.Combine(DataFolder, "window.txt");

    SKSizeI? LastSize()
    {
        try
        {
            return File.Exists(SizeFile) ? ParseSize(File.ReadAllText(SizeFile)) : null;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    void RememberSize()
    {
        try
        {
            Directory.CreateDirectory(DataFolder);
            var size = WindowSize;
            File.WriteAllText(SizeFile, $"{size.Width}x{size.Height}");
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Journal.Warning($"The window's size isn't kept: {exception.Message}");
        }
    }

    /// <summary>Reads "WxH"; null for anything that is no size of a window.</summary>
    public static SKSizeI? ParseSize(string text) =>
        text.Split('x') is [var w, var h]
        && int.TryParse(w, NumberStyles.None, CultureInfo.InvariantCulture, out var width) && int.TryParse(h, NumberStyles.None, CultureInfo.InvariantCulture, out var height)
        && width is > 0 and <= 16384 && height is > 0 and <= 16384
            ? new(width, height) : null;

    /// <summary>
    /// The last size, unless it was for a larger display; else as high as this one allows with room for bars and borders, in the
    /// given proportions.
    /// </summary>
    static SKSizeI FittingSize(SKSizeI? last, Vector2 shape)
    {
        SDL_Rect room;
        if (!SDL_GetDisplayUsableBounds(SDL_GetPrimaryDisplay(), &room)) return last ?? new(540, 960);
        if (last is { } size && size.Width <= room.w && size.Height <= room.h) return size;
        var scale = MathF.Min(room.w / shape.X, room.h / shape.Y) * 0.88f;
        return new((int)(shape.X * scale), (int)(shape.Y * scale));
    }
}
