namespace Vesko.Tools;

/// <summary>The desktop has no plug-ins. The newest calls are kept, to see what a phone would have been told.</summary>
public sealed class DesktopPlugins : INativePlugins
{
    const int Kept = 100;

    readonly Queue<(string Plugin, string Method, object?[] Args)> _calls = new();

    public IReadOnlyCollection<(string Plugin, string Method, object?[] Args)> Calls => _calls;

    public object? Call(string plugin, string method, params object?[] args)
    {
        if (_calls.Count == Kept) _calls.Dequeue();
        _calls.Enqueue((plugin, method, args));
        return null;
    }
}
