/*
 * Both buttons close the dialog through the base's pop-out, and Collect first asks for
 * notifications.
 */
using Anvil;
using WrynFramework;

namespace MainGame;

/// <summary>Offers to remind the player.</summary>
[UIInfoConfig("OpenPermissionPanel")]
public sealed class OpenPermissionPanel : BaseDialogPanel
{
    [Bind("Content/+Close")] readonly MyButton Close = null!;
    [Bind("Content/Content/+Collect")] readonly MyButton Collect = null!;

    protected override void OnPanelOpen(object[] args)
    {
        base.OnPanelOpen(args);
        Close.Clicked += CloseSelfPanel;
        Collect.Clicked += OnCollectClick;
    }

    void OnCollectClick()
    {
        // Not awaited: the dialog begins to close without waiting for the outcome.
        NotificationMgr.S.OpenNotification().Forget();
        CloseSelfPanel();
    }
}
