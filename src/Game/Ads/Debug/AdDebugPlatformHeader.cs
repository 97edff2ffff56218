/*
 * Writes a service's name, state and number of units above its rows, grey when the service is
 * switched off.
 */
using Anvil;

namespace SdkAdapter.AdDebugViewer;

/// <summary>The line above a service's units.</summary>
public sealed class AdDebugPlatformHeader : Component
{
    static readonly Color Off = new(0.6f, 0.6f, 0.6f);

    public Label text = null!;

    /// <summary>
    /// The count comes from the window, after its filters, so it can be smaller than the platform's
    /// own list.
    /// </summary>
    public void Show(AdDebugPlatform platform, int visible)
    {
        text.Color = platform.enable ? Color.White : Off;
        text.Text = $"<b>▼ {platform.platform}</b>   units(visible)={visible}\n<size=18><color=#9AA4B0>appId={(platform.appId.Length == 0 ? "-" : platform.appId)}"
            + $"   inited={platform.adapterInited}  ready={platform.adapterReady}</color></size>";
    }
}
