namespace SdkAdapter;

/// <summary>The store that the game came from. What it refuses fails with its error code as the message.</summary>
public interface IStore
{
    Task RequestReview();

    /// <summary>Shows the player the store's question. The answer stays there.</summary>
    Task LaunchReview();

    /// <summary>Null when this version is the newest.</summary>
    Task<StoreUpdate?> FindUpdate();

    /// <param name="flexible">The player can go on meanwhile, and <see cref="CompleteUpdate"/> follows.</param>
    Task StartUpdate(StoreUpdate update, bool flexible);

    Task CompleteUpdate();
}
