using Anvil;

namespace WrynFramework;

/// <summary>Shares on their way to an app. Each ends once: by the app's message, or with the player's return.</summary>
/// <param name="app">The app's name, for the journal.</param>
sealed class PendingShares<TResult>(string app, TResult success, TResult failed, TResult cancelled)
{
    readonly Dictionary<string, Action<TResult>?> _callbackDict = [];
    string? _pendingCallbackId;

    public void ExecuteShare(Action action, Action<TResult>? callback)
    {
        var id = $"{Guid.NewGuid()}";
        _callbackDict[id] = callback;
        _pendingCallbackId = id;
        try
        {
            action();
        }
        catch (Exception e)
        {
            Journal.Error($"{app} Share Error: {e.Message}");
            End($"{id}|failed");
        }
    }

    /// <param name="message">The share's id, '|', and "success", "cancelled" or anything else for a failure.</param>
    public void End(string? message)
    {
        if (message?.Split('|') is not [var id, var status] || !_callbackDict.Remove(id, out var callback)) return;
        if (_pendingCallbackId == id) _pendingCallbackId = null;
        callback?.Invoke(status switch { "success" => success, "cancelled" => cancelled, _ => failed });
    }

    /// <summary>Ends the newest share, if it is still on its way.</summary>
    public void EndPending(string status)
    {
        if (_pendingCallbackId is { } id) End($"{id}|{status}");
    }
}
