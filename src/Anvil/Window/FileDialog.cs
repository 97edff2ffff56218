using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Anvil;

/// <summary>The system's own window for choosing a file.</summary>
static unsafe class FileDialog
{
    /// <summary>The chosen path; null when the player changed his mind. Throws where the system has no such window.</summary>
    public static Task<string?> Ask(SDL_Window* window, bool toSave, string location)
    {
        // The answer may come on any thread; who waits goes on on its own.
        var answer = new TaskCompletionSource<string?>(TaskCreationOptions.RunContinuationsAsynchronously);
        var waiting = GCHandle.ToIntPtr(GCHandle.Alloc(answer));
        if (toSave) SDL_ShowSaveFileDialog(&OnAnswer, waiting, window, null, 0, location);
        else SDL_ShowOpenFileDialog(&OnAnswer, waiting, window, null, 0, location, false);
        return answer.Task;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void OnAnswer(IntPtr waiting, byte** files, int filter)
    {
        var handle = GCHandle.FromIntPtr(waiting);
        var answer = (TaskCompletionSource<string?>)handle.Target!;
        handle.Free();
        if (files == null) answer.SetException(new NotSupportedException($"No file dialog: {SDL_GetError()}"));
        else answer.SetResult(files[0] == null ? null : Marshal.PtrToStringUTF8((IntPtr)files[0]));
    }
}
