using Anvil;

namespace MainGame;

/// <summary>Says that an advertisement comes first. Where there are none, what it marks is free.</summary>
public sealed class AdMark : Image
{
    protected override void OnCreate() => Enabled = !AdsMgr.S.IsOff;
}
