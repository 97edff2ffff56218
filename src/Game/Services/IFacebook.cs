namespace SdkAdapter;

/// <summary>Counts events for those who advertise the game.</summary>
public interface IFacebook
{
    bool IsInitialized { get; }
    void Init(Action done);

    /// <summary>The player came to the game.</summary>
    void ActivateApp();

    /// <param name="valueToSum">Counted up over all such events.</param>
    void LogAppEvent(string name, Dictionary<string, object?>? parameters, float? valueToSum = null);

    void LogPurchase(float amount, string currency);
}
