namespace WrynFramework;

/// <summary>Where the system sends word of a share with Instagram, by this node's name.</summary>
[TAnvilSingletonName(ObjName)]
public sealed class InstagramShareHelperCallback : TAnvilSingleton<InstagramShareHelperCallback>
{
    public const string ObjName = "InstagramShareHelperCallback";

    public static void EnsureInstance() => _ = S;

    public void OnInstagramShareResult(string result) => InstagramStoriesHelper.OnShareResultFromCallback(result);

    protected override void OnCreate() => PlinthBehaviour.S.AddAppPauseListener(paused =>
    {
        if (!paused) InstagramStoriesHelper.SimulateShareSuccessIfPending();
    });
}
