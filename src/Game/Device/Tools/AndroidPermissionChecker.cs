/*
 * Reports the permissions that are already granted during the call, and hands the others to the
 * plug-in in one request, with this object to receive the answers. The OnPermission methods pass
 * those on through PermissionCallback.
 */
namespace Vesko.Tools;

/// <summary>Asks the player for what the game may do.</summary>
public sealed class AndroidPermissionChecker
{
    const string Permissions = "android.permission";

    /// <summary>Gets each permission's name, and whether it is granted.</summary>
    public Action<string, bool>? PermissionCallback { get; set; }

    public void CheckPermission(List<string> permissions, Action<string, bool> callback)
    {
        // Must be set before the request, as later answers find their way through it. A second
        // check on the same object replaces it.
        PermissionCallback = callback;
        var pending = new List<string>();
        foreach (var permission in permissions)
            if (OutsideServices.S.Plugins.Call(Permissions, "has", permission) is true) callback(permission, true);
            else pending.Add(permission);
        OutsideServices.S.Plugins.Call(Permissions, "request", pending, this);
    }

    public void OnPermissionGranted(string permission) => PermissionCallback?.Invoke(permission, true);
    public void OnPermissionDenied(string permission) => PermissionCallback?.Invoke(permission, false);
    /// <summary>
    /// Reported just like a plain denial, so the callback can't tell them apart.
    /// </summary>
    public void OnPermissionDeniedAndDontAskAgain(string permission) => PermissionCallback?.Invoke(permission, false);
}
