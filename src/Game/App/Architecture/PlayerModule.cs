using WrynFramework;

namespace MainGame;

/// <summary>What the parts of screens may want to know of the player. The game keeps that in its records instead.</summary>
public sealed class PlayerModule : IModel
{
    public readonly BindableProperty<DateTime> installTime = new(DateTime.MinValue);
    public readonly BindableProperty<bool> isShowedGameStartGuide = new(false);

    public bool isFirstOpen => installTime.Value == DateTime.MinValue;

    public void OnInit() { }
}
