namespace SdkAdapter;

/// <summary>The game came from no store: nobody is asked for a review, and there are no updates.</summary>
public sealed class LocalStore : IStore
{
    public Task RequestReview() => Task.CompletedTask;
    public Task LaunchReview() => Task.CompletedTask;
    public Task<StoreUpdate?> FindUpdate() => Task.FromResult<StoreUpdate?>(null);
    public Task StartUpdate(StoreUpdate update, bool flexible) => Task.CompletedTask;
    public Task CompleteUpdate() => Task.CompletedTask;
}
