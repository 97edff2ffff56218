namespace GameScripts.Manager;

/// <summary>Reminders that hold from a day on, in the place of the usual ones.</summary>
public sealed record SpecialNotificationConfig(string effect_date, SpecialNotificationMessage[] messages)
{
    public SpecialNotificationMessage[] fullscreen { get; } = [];
}
