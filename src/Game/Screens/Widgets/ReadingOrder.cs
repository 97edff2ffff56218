using Anvil;
using WrynFramework;

namespace GameScripts.UIModule.Components.Widgets;

/// <summary>Sets its children in the order in which the player reads: mirrored where that is from right to left.</summary>
public sealed class ReadingOrder : Component
{
    bool _mirrored;

    protected override void OnEnable()
    {
        EnumEventSystem.S.Register(EngineEventID.OnLanguageChange, Arrange);
        Arrange(0, []);
    }

    protected override void OnDisable() => EnumEventSystem.S.UnRegister(EngineEventID.OnLanguageChange, Arrange);

    void Arrange(int id, object[] args)
    {
        if (_mirrored == Stage.Current.Mirrored) return;
        _mirrored = !_mirrored;
        foreach (var child in Node.Children) child.LocalPosition = child.LocalPosition with { X = -child.LocalPosition.X };
    }
}
