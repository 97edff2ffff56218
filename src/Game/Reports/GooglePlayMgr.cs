/*
 * Runs the store's review and update flows through the IStore that OutsideServices supplies.
 * InAppUpdate looks for an update and passes it to StartAppUpdate, which downloads it and, for a
 * flexible one, goes on to OnFlexibleUpdateComplete. Review, check and completion errors end in
 * the log, so a finished task doesn't tell the caller whether it worked.
 */
using WrynFramework;

namespace SdkAdapter;

/// <summary>Asks for a review in the store, and brings the game's newest version.</summary>
public sealed class GooglePlayMgr : TSingleton<GooglePlayMgr>
{
    static IStore Store => OutsideServices.S.Store;

    public async Task InAppReview()
    {
        Log.i("try do review");
        try
        {
            await Store.RequestReview();
            await Store.LaunchReview();
            Log.Log_SDK("open review over !");
        }
        catch (Exception e)
        {
            Log.e($"in app review error:{e.Message}");
        }
    }

    public async Task InAppUpdate()
    {
        Log.Log_SDK("check app update");
        try
        {
            // Flexible wins when the update allows both ways; no update, or one that allows
            // neither, starts nothing.
            if (await Store.FindUpdate() is { AllowsFlexible: var flexible } update && (flexible || update.AllowsImmediate))
                await StartAppUpdate(update, flexible);
        }
        catch (Exception e)
        {
            Log.e($"app update error:{e.Message}");
        }
    }

    /// <summary>
    /// Doesn't catch a failed download: InAppUpdate's handler does, and a direct caller needs its
    /// own.
    /// </summary>
    public async Task StartAppUpdate(StoreUpdate update, bool flexible)
    {
        Log.i("start app update");
        await Store.StartUpdate(update, flexible);
        Log.i("update down load finish");
        if (flexible) await OnFlexibleUpdateComplete();
    }

    public async Task OnFlexibleUpdateComplete()
    {
        try
        {
            await Store.CompleteUpdate();
        }
        catch (Exception e)
        {
            Log.e($"flexible update error:{e.Message}");
        }
    }
}
