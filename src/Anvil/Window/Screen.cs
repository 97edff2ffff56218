using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Anvil;

/// <summary>What a window shows: a surface to draw on, brought to the player frame by frame.</summary>
abstract unsafe class Screen : IDisposable
{
    SKSizeI _size;

    /// <summary>The surface that is shown, as large as the window is now. It keeps what was drawn, unless the size changed.</summary>
    public SKSurface Begin(SDL_Window* window)
    {
        int width, height;
        SDL_GetWindowSizeInPixels(window, &width, &height);
        var size = new SKSizeI(Math.Max(width, 1), Math.Max(height, 1));
        if (Surface is null || size != _size)
        {
            Surface?.Dispose();
            Surface = Resize(_size = size);
        }
        return Surface;
    }

    /// <summary>Shows what was drawn in these areas; all of it when there are none. False when the screen is lost and another has to be opened.</summary>
    public abstract bool Present(SDL_Window* window, ReadOnlySpan<SKRectI> areas);

    /// <summary>Shows each picture for so many rounds of the display, where that can be told.</summary>
    public virtual void ShowEvery(int rounds) { }

    public virtual void Dispose() => Surface?.Dispose();

    protected SKSurface? Surface { get; private set; }

    protected abstract SKSurface Resize(SKSizeI size);
}
