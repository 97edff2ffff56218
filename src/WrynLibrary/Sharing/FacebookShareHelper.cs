/*
 * Builds an intent for a link or a photo, aims it at the Facebook app and leaves the callback with
 * Shares until the share ends. A message from the app can end it, and so can the player's return,
 * which counts as a success. When the app can't be started, the exception ends it at once as
 * failed.
 */
using Anvil;

namespace WrynFramework;

/// <summary>Shares links and photos with the Facebook app.</summary>
public static class FacebookShareHelper
{
    public enum ShareResult { Success, Failed, Cancelled }

    static readonly PendingShares<ShareResult> Shares = new("Facebook", ShareResult.Success, ShareResult.Failed, ShareResult.Cancelled);

    public static void ShareLinkToFacebook(string contentURL, string quote, string hashtag, Action<ShareResult>? callback) =>
        Share(new("ACTION_SEND") { Type = "text/plain", Text = $"{quote}\n{hashtag}\n{contentURL}" }, callback);

    public static void SharePhotoToFacebook(string imagePath, string hashtag, Action<ShareResult>? callback)
    {
        // A missing file never gets into Shares, so the callback has to be called here.
        if (File.Exists(imagePath))
        {
            Share(new("ACTION_SEND") { Type = "image/*", Text = hashtag, ImagePath = imagePath }, callback);
            return;
        }
        Journal.Error($"Facebook Photo Share: Image file not found at path: {imagePath}");
        callback?.Invoke(ShareResult.Failed);
    }

    public static void OnShareResultFromCallback(string? result) => Shares.End(result);

    /// <summary>The player came back. Apps seldom tell more.</summary>
    public static void SimulateShareSuccessIfPending() => Shares.EndPending("success");

    static void Share(ShareIntent intent, Action<ShareResult>? callback)
    {
        // Must come before the start: this node is what hears of the player's return.
        FacebookShareHelperCallback.EnsureInstance();
        Shares.ExecuteShare(() =>
        {
            ShareApps.Current.Start(intent with { Package = "com.facebook.katana" });
            Journal.Info("Facebook Android: Intent sent, waiting for result");
        }, callback);
    }
}
