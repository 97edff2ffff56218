namespace GameScripts.Helper;

/// <summary>What the system says about the game's notifications.</summary>
public interface INotificationPermission
{
    bool Granted { get; }

    /// <summary>Whether the system has a question of its own for this.</summary>
    bool AsksAtRunTime { get; }

    /// <summary>Whether the player refused once and may be asked again.</summary>
    bool ShouldExplain { get; }

    void Request(string permission, Action<bool> answer);

    void OpenSettings(bool guide);
}
