using Anvil;
using WrynFramework;

namespace MainGame;

/// <summary>Waits for panels.</summary>
public static class AwaitKitHelper
{
    const int MostFrames = 1200;

    /// <summary>The panel as soon as it is open; null when it doesn't open for a long time.</summary>
    public static async Task<T?> GetPanel<T>(T? panel = null) where T : AbstractPanel
    {
        panel ??= UIMgr.S.FindPanel<T>();
        for (var frame = 0; panel is null && frame < MostFrames; frame++)
        {
            await Wait.NextFrame();
            panel = UIMgr.S.FindPanel<T>();
        }
        return panel;
    }
}
