namespace WrynFramework;

/// <summary>Desktops have no apps to share with: sharing fails, and who shares is told so.</summary>
public sealed class ShareApps : IShareApps
{
    public static IShareApps Current { get; set; } = new ShareApps();

    public bool IsInstalled(string packageName) => false;
    public void Start(ShareIntent intent) => throw new NotSupportedException("there is no app to share with");
}
