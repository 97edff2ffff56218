namespace SdkAdapter;

/// <summary>Counts events and collects crash reports.</summary>
public interface IFirebase
{
    const string Available = "Available";

    /// <summary>Answers <see cref="Available"/>, or what keeps the service from being used.</summary>
    Task<string> CheckDependencies();

    /// <param name="parameters">Texts, long and double numbers, in their order.</param>
    void LogEvent(string name, Dictionary<string, object?>? parameters);

    void LogException(Exception exception);
    void LogMessage(string message);

    /// <summary>From now on the service notes what it does.</summary>
    void LogDetails();
}
