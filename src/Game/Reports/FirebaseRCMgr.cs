using WrynFramework;

namespace SdkAdapter;

/// <summary>Settings that can change without a new version of the game. On the desktop there are none.</summary>
public sealed class FirebaseRCMgr : TSingleton<FirebaseRCMgr>
{
    /// <param name="interval">How old the settings may be before they are fetched again.</param>
    public void Init(TimeSpan interval) => ThreadMgr.S.RunOnPlinthThread(() => EnumEventSystem.S.Send(EventID.OnFRCFetchFinish));
}
