/*
 * Lets Skia draw straight into the memory of an SDL surface, and copies the changed areas from
 * there to the window's own surface to show them.
 */
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Anvil;

/// <summary>Draws on the processor, for machines without OpenGL.</summary>
sealed unsafe class PlainScreen : Screen
{
    SDL_Surface* _pixels;

    public override bool Present(SDL_Window* window, ReadOnlySpan<SKRectI> areas)
    {
        var target = SDL_GetWindowSurface(window);
        if (target == null) return true;
        // No areas means the whole picture, so there is one part even then.
        var count = Math.Max(1, areas.Length);
        var parts = stackalloc SDL_Rect[count];
        for (var i = 0; i < count; i++)
        {
            var area = areas.IsEmpty ? new(0, 0, _pixels->w, _pixels->h) : areas[i];
            parts[i] = new() { x = area.Left, y = area.Top, w = area.Width, h = area.Height };
            SDL_BlitSurface(_pixels, &parts[i], target, &parts[i]);
        }
        SDL_UpdateWindowSurfaceRects(window, parts, count);
        return true;
    }

    public override void Dispose()
    {
        // Skia's surface goes first, as it draws into the memory of these pixels.
        base.Dispose();
        SDL_DestroySurface(_pixels);
    }

    protected override SKSurface Resize(SKSizeI size)
    {
        SDL_DestroySurface(_pixels);
        _pixels = SDL_CreateSurface(size.Width, size.Height, SDL_PixelFormat.SDL_PIXELFORMAT_XRGB8888);
        // XRGB8888 lies in memory as B, G, R, X on little-endian machines, which is Skia's
        // Bgra8888.
        return SKSurface.Create(new SKImageInfo(size.Width, size.Height, SKColorType.Bgra8888, SKAlphaType.Opaque), _pixels->pixels, _pixels->pitch);
    }
}
