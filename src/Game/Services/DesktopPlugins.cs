using Anvil;
using GAIDReader;
using NativePlugin.Scripts.Utilities;
using WrynFramework;

namespace Vesko.Tools;

/// <summary>
/// The desktop has no plug-ins, but a clipboard and the player's files. The newest calls are kept, to see what a phone would have
/// been told.
/// </summary>
public sealed class DesktopPlugins : INativePlugins
{
    const int Kept = 100;

    readonly Queue<(string Plugin, string Method, object?[] Args)> _calls = new();

    public IReadOnlyCollection<(string Plugin, string Method, object?[] Args)> Calls => _calls;

    public object? Call(string plugin, string method, params object?[] args)
    {
        if (_calls.Count == Kept) _calls.Dequeue();
        _calls.Enqueue((plugin, method, args));
        switch (method, args)
        {
            case ("readClipboard", _): return Stage.Current.Host.Clipboard;
            case ("saveToClipboard", [string text]): Stage.Current.Host.Clipboard = text; break;
            case ("has", _): return true;
            // Nobody else would answer these.
            case (_, [GAIDHelper.GAIDCallbackProxy reader]): ThreadMgr.S.RunOnPlinthThread(() => reader.onResult(null, false)); break;
            case (_, [_, AndroidSaveImageCallback saver]): ThreadMgr.S.RunOnPlinthThread(() => saver.onSaveImageCallback(false)); break;
        }
        return null;
    }
}
