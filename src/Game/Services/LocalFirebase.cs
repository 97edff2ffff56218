using Anvil;
using WrynFramework;

namespace SdkAdapter;

/// <summary>Keeps events in the log beside the saves. Crash reports are in the journal already.</summary>
public sealed class LocalFirebase : IFirebase
{
    public async Task<string> CheckDependencies()
    {
        await Wait.NextFrame();
        return IFirebase.Available;
    }

    public void LogEvent(string name, Dictionary<string, object?>? parameters) => EventLog.Write(EventPlatform.Firebase, name, parameters);
    public void LogException(Exception exception) => Log.Log_SDK($"crash report: {exception.Message}");
    public void LogMessage(string message) => Log.Log_SDK($"crash report: {message}");
    public void LogDetails() { }
}
