using WrynFramework;

namespace GameScripts.ABTest;

/// <summary>Groups that an experiment server decides. There is none yet, and so no test that it could decide.</summary>
public sealed class ABTestRemoteMgr : TSingleton<ABTestRemoteMgr>
{
    public void Init() => Log.i($"[ABTest] init = 0, User = {AppVersionMgr.S.State}");
}
