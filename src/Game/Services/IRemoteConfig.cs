namespace SdkAdapter;

/// <summary>Settings that can change without a new version of the game.</summary>
public interface IRemoteConfig
{
    /// <param name="cacheExpiration">How old the settings may be before they are fetched again.</param>
    Task Fetch(TimeSpan cacheExpiration);

    /// <summary>From now on the fetched settings hold.</summary>
    Task Activate();

    /// <summary>The setting's text; empty when there is none.</summary>
    string GetText(string key);
}
