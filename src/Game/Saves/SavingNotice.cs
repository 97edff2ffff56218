using Anvil;
using Vesko.MMKV;

namespace MainGame;

/// <summary>One line above all screens while nothing can be saved: the player may make room, or wants to stop.</summary>
public sealed class SavingNotice : Component, IUpdate
{
    public Node notice = null!;

    public void Update() => notice.Active = MMKV.Failure is not null;
}
