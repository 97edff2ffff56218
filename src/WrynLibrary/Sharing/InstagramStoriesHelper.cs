/*
 * Sends a text or a picture to the Instagram app, or opens the web site when no app is found. Both
 * ways run inside Shares.ExecuteShare, which holds the callback until the share ends. An app's
 * message or the player's return ends it, and a failed start ends it as failed. Where no app can
 * be started at all, the browser fails too, and the callback gets Failed before the share method
 * returns.
 */
using Anvil;

namespace WrynFramework;

/// <summary>Shares texts and pictures with the Instagram app; without it the player is brought to the web site.</summary>
public static class InstagramStoriesHelper
{
    const string App = "com.instagram.android", SmallApp = "com.instagram.lite.android";

    static readonly PendingShares<InstagramShareResult> Shares =
        new("Instagram", InstagramShareResult.Success, InstagramShareResult.Failed, InstagramShareResult.Cancelled);

    public static void ShareToInstagram(string message, Action<InstagramShareResult>? callback) =>
        Share(new("ACTION_SEND") { Type = "text/plain", Text = message }, callback);

    public static void ShareImageToInstagramStories(string imagePath, string text, Action<InstagramShareResult>? callback) =>
        ShareImage("Stories", imagePath, text, callback);

    public static void ShareImageToInstagramFeed(string imagePath, string text, Action<InstagramShareResult>? callback) =>
        ShareImage("Feed", imagePath, text, callback);

    public static bool IsInstagramInstalled() => IsInstalled(nameof(IsInstagramInstalled), App, SmallApp);
    public static bool CanOpenInstagramStories() => IsInstalled(nameof(CanOpenInstagramStories), App);

    public static void OpenInstagramInBrowser()
    {
        try
        {
            ShareApps.Current.Start(new("ACTION_VIEW") { Address = "https://www.instagram.com/" });
            Journal.Info("Instagram Share: Opened Instagram web version in browser");
        }
        catch (Exception e)
        {
            Journal.Error($"Failed to open Instagram in browser: {e.Message}");
            // The exception is caught here, so ExecuteShare doesn't see it and the share must be
            // ended by hand. ExecuteShare notes the id before it runs the action, so the pending
            // share is the one that led here. Without a pending share this does nothing.
            Shares.EndPending("failed");
        }
    }

    public static void OnShareResultFromCallback(string? result) => Shares.End(result);

    /// <summary>The player came back. Apps seldom tell more.</summary>
    public static void SimulateShareSuccessIfPending() => Shares.EndPending("success");

    /// <summary>
    /// The place only changes the journal's text: stories and feed send the same intent.
    /// </summary>
    static void ShareImage(string place, string imagePath, string text, Action<InstagramShareResult>? callback)
    {
        if (File.Exists(imagePath))
        {
            Share(new("ACTION_SEND") { Type = "image/*", Text = text, ImagePath = imagePath }, callback);
            return;
        }
        Journal.Error($"Instagram {place} Share: Image file not found at path: {imagePath}");
        callback?.Invoke(InstagramShareResult.Failed);
    }

    static void Share(ShareIntent intent, Action<InstagramShareResult>? callback)
    {
        InstagramShareHelperCallback.EnsureInstance();
        Shares.ExecuteShare(() =>
        {
            if (!IsInstagramInstalled())
            {
                // The share stays pending while the browser is open; the player's return then ends
                // it as a success.
                OpenInstagramInBrowser();
                return;
            }
            ShareApps.Current.Start(intent with { Package = App });
            Journal.Info("Instagram Share: Android intent sent, waiting for result");
        }, callback);
    }

    static bool IsInstalled(string question, params ReadOnlySpan<string> apps)
    {
        try
        {
            foreach (var app in apps)
                if (ShareApps.Current.IsInstalled(app)) return true;
        }
        catch (Exception e)
        {
            // An error counts as not installed, so a share goes on to the browser.
            Journal.Error($"{question} Android error: {e.Message}");
        }
        return false;
    }
}
