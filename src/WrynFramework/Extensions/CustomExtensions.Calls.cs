using System.Collections;
using System.Diagnostics;
using System.Net.NetworkInformation;
using Anvil;

namespace WrynFramework;

public static partial class CustomExtensions
{
    /// <summary>Calls after a delay of game time, in a later frame, unless the component's node is switched off before.</summary>
    public static Routine CallWithDelay(this Component component, float delay, Action? call) => component.Run(DoCallWithDelay(call, delay));

    public static IEnumerator DoCallWithDelay(Action? call, float delay)
    {
        if (delay <= 0) yield return null;
        else yield return delay;
        call?.Invoke();
    }

    /// <summary>Runs the action and writes how many milliseconds it took.</summary>
    public static void ProcessFuncRunTime(string tag, Action run)
    {
        var start = Stopwatch.GetTimestamp();
        run();
        Journal.Info($"{tag} 运行用时 : {Stopwatch.GetElapsedTime(start).TotalMilliseconds} ");
    }

    /// <summary>Whether there is any network.</summary>
    public static bool GetInternetState() => NetworkInterface.GetIsNetworkAvailable();
}
