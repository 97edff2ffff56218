namespace WrynFramework;

/// <summary>The framework's event keys. All key tables share one range of numbers and must not overlap.</summary>
public enum EngineEventID
{
    OnPanelUpdate = 1000000,
    BackKeyDown = 1000001,
    OnDateUpdate = 1000002,
    OnLanguageChange = 1000003,
}
