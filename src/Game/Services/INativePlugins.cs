namespace Vesko.Tools;

/// <summary>What a phone's system offers the game beyond the engine: functions of plug-ins, called by name.</summary>
public interface INativePlugins
{
    /// <returns>Null where nothing answers.</returns>
    object? Call(string plugin, string method, params object?[] args);
}
