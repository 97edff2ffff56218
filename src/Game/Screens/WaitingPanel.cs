using Anvil;
using WrynFramework;

namespace MainGame;

/// <summary>Asks for patience while something loads. It goes by itself when nobody closes it.</summary>
[UIInfoConfig("WaitingPanel")]
public sealed class WaitingPanel : AbstractPanel
{
    const float LongestWait = 10;

    [Bind("Safe/+icon")] readonly Image icon = null!;

    protected override void OnPanelOpen(object[] args)
    {
        base.OnPanelOpen(args);
        icon.Node.DoBreathScale(0.95f, 0.6f, -1);
        this.CallWithDelay(LongestWait, CloseSelfPanel);
    }

    protected override void OnClose()
    {
        base.OnClose();
        icon.Node.StopTweens();
    }
}
