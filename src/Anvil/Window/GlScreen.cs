using System.Runtime.InteropServices;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Anvil;

/// <summary>Draws with OpenGL, on a surface of its own: what the window itself holds is lost whenever it is shown.</summary>
sealed unsafe class GlScreen : Screen
{
    const uint Rgba8 = 0x8058, Renderer = 0x1F01;

    /// <summary>They do on the processor what we do there with less.</summary>
    static readonly string[] WithoutCard = ["llvmpipe", "softpipe", "Software Rasterizer", "SwiftShader", "Basic Render", "GDI Generic"];

    readonly SDL_GLContextState* _state;
    readonly GRContext _context;
    readonly SKPaint _copy = new() { BlendMode = SKBlendMode.Src };
    GRBackendRenderTarget? _target;
    SKSurface? _window;

    GlScreen(SDL_GLContextState* state, GRContext context)
    {
        _state = state;
        _context = context;
    }

    /// <summary>Where Linux shows graphics cards to programs. Without one, asking for OpenGL takes a tenth of a second and 50 MB, only to be told.</summary>
    static readonly string[] Cards = ["/dev/dri", "/dev/nvidiactl", "/dev/dxg"];

    /// <summary>Whether OpenGL may have more to draw with than the processor.</summary>
    public static bool MayHelp => !OperatingSystem.IsLinux() || Array.Exists(Cards, Path.Exists);

    /// <summary>To be called before the window is made.</summary>
    public static void Ask()
    {
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, (int)SDL_GLProfile.SDL_GL_CONTEXT_PROFILE_CORE);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_STENCIL_SIZE, 8);
    }

    /// <summary>Null when the window has no OpenGL that is worth using.</summary>
    public static GlScreen? Open(SDL_Window* window)
    {
        var state = SDL_GL_CreateContext(window);
        if (state == null) return null;
        var nameOf = (delegate* unmanaged<uint, byte*>)SDL_GL_GetProcAddress("glGetString");
        var renderer = nameOf == null ? "" : Marshal.PtrToStringUTF8((nint)nameOf(Renderer)) ?? "";
        if (Array.Exists(WithoutCard, name => renderer.Contains(name, StringComparison.OrdinalIgnoreCase)))
        {
            SDL_GL_DestroyContext(state);
            return null;
        }
        // Under GLX there is no EGL display to ask, and Skia crashes when it is given EGL's functions all the same.
        using var functions = GRGlInterface.Create(static name => name.StartsWith("egl", StringComparison.Ordinal) ? 0 : SDL_GL_GetProcAddress(name));
        if (functions is not null && GRContext.CreateGl(functions) is { } context) return new(state, context);
        SDL_GL_DestroyContext(state);
        return null;
    }

    public override bool Present(SDL_Window* window, ReadOnlySpan<SKRectI> areas)
    {
        _window!.Canvas.DrawSurface(Surface, 0, 0, _copy);
        _context.Flush();
        return SDL_GL_SwapWindow(window);
    }

    public override void ShowEvery(int rounds)
    {
        // Some drivers know only every round or none.
        if (!SDL_GL_SetSwapInterval(rounds)) SDL_GL_SetSwapInterval(1);
    }

    public override void Dispose()
    {
        base.Dispose();
        _window?.Dispose();
        _target?.Dispose();
        // Textures that pictures still hold must not reach for a context that is gone.
        _context.AbandonContext(releaseResources: true);
        _context.Dispose();
        SDL_GL_DestroyContext(_state);
    }

    protected override SKSurface Resize(SKSizeI size)
    {
        _window?.Dispose();
        _target?.Dispose();
        _target = new(size.Width, size.Height, 0, 8, new GRGlFramebufferInfo(0, Rgba8));
        _window = SKSurface.Create(_context, _target, GRSurfaceOrigin.BottomLeft, SKColorType.Rgba8888);
        return SKSurface.Create(_context, budgeted: false, new SKImageInfo(size.Width, size.Height, SKColorType.Rgba8888));
    }
}
