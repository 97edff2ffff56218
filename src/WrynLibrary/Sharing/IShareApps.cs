namespace WrynFramework;

/// <summary>The other apps on the device.</summary>
public interface IShareApps
{
    bool IsInstalled(string packageName);

    /// <summary>Brings an app to the front. Fails with an exception when none can do it.</summary>
    void Start(ShareIntent intent);
}
