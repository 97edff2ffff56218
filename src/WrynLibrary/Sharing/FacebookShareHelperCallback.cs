namespace WrynFramework;

/// <summary>Where the system sends word of a share with Facebook, by this node's name.</summary>
[TAnvilSingletonName(ObjName)]
public sealed class FacebookShareHelperCallback : TAnvilSingleton<FacebookShareHelperCallback>
{
    public const string ObjName = "FacebookShareHelperCallback";

    public static void EnsureInstance() => _ = S;

    public void OnFacebookShareResult(string result) => FacebookShareHelper.OnShareResultFromCallback(result);

    protected override void OnCreate() => PlinthBehaviour.S.AddAppPauseListener(paused =>
    {
        if (!paused) FacebookShareHelper.SimulateShareSuccessIfPending();
    });
}
