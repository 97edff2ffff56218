namespace SdkAdapter.AdDebugViewer;

/// <summary>Connects the debug overlay with the pool test.</summary>
public sealed class AdsMgrSnapshotProvider
{
    static Func<AdDebugZerkPoolInfo?>? s_ZerkPoolSource;
    static Action<string>? s_ZerkPoolCommandHandler;

    public static void SetZerkPoolSource(Func<AdDebugZerkPoolInfo?>? source) => s_ZerkPoolSource = source;
    public static void SetZerkPoolCommandHandler(Action<string>? handler) => s_ZerkPoolCommandHandler = handler;

    public static void InvokeZerkPoolCommand(string command)
    {
        if (s_ZerkPoolCommandHandler is null)
        {
            AdsMgr.S.Log($"[AdDebug] ZerkPool command handler not registered: {command}", true);
            return;
        }
        try
        {
            s_ZerkPoolCommandHandler(command);
        }
        catch (Exception e)
        {
            AdsMgr.S.Log($"[AdDebug] ZerkPool command '{command}' threw: {e}", true);
        }
    }
}
