using Anvil;

namespace GAIDReader;

/// <summary>Reads the id by which advertisers know the device.</summary>
public static class GAIDHelper
{
    /// <param name="callback">Gets the id, and whether the player doesn't want to be followed.</param>
    public static void GetGAID(Action<string?, bool>? callback)
    {
        try
        {
            OutsideServices.S.Plugins.Call("com.vesko.gaid.helper.GAIDReader", "getGAID", new GAIDCallbackProxy { callback = callback });
        }
        catch (Exception e)
        {
            Journal.Error($"调用 GAIDReader 出错: {e.Message}");
            callback?.Invoke(null, false);
        }
    }

    /// <summary>Is told by the plug-in.</summary>
    public sealed class GAIDCallbackProxy
    {
        public Action<string?, bool>? callback;

        public void onResult(string? gaid, bool limitAdTracking) => callback?.Invoke(gaid, limitAdTracking);
    }
}
