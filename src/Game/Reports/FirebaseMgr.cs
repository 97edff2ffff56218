using WrynFramework;

namespace SdkAdapter;

/// <summary>The service behind events, remote settings and crash reports. On the desktop there is none.</summary>
public sealed class FirebaseMgr : TSingleton<FirebaseMgr>
{
    public void Init() { }
}
