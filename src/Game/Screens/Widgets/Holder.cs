using Anvil;
using WrynFramework;

namespace GameScripts.UIModule.Components.Widgets;

/// <summary>Stands in for the splash, and goes when that opens.</summary>
public sealed class Holder : MyPlinthScript
{
    protected override void AddEvent() => EnumEventSystem.S.Register(GameEvent.RemoveHolder, Remove);
    protected override void RemoveEvent() => EnumEventSystem.S.UnRegister(GameEvent.RemoveHolder, Remove);

    void Remove(int key, object[] args) => Node.Destroy();
}
