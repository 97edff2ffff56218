using System.Collections;
using WrynFramework;

namespace MainGame.Manager;

/// <summary>Decides about advertisements. There are none yet.</summary>
public sealed partial class GameAdMgr : TSingleton<GameAdMgr>
{
    public IEnumerator Init()
    {
        yield break;
    }
}
