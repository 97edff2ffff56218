namespace SdkAdapter;

/// <summary>Counts events for those who advertise the game.</summary>
public interface IFacebook
{
    bool IsInitialized { get; }
    void Init(Action done);

    /// <summary>The player came to the game.</summary>
    void ActivateApp();

    void LogAppEvent(string name, Dictionary<string, object?>? parameters);
}
