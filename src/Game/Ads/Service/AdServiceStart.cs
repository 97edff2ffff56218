namespace SdkAdapter;

/// <summary>How the start of a service went.</summary>
/// <param name="Geography">Which rules about consent hold for the player.</param>
public sealed record AdServiceStart(AdError? Error = null, ConsentGeography Geography = ConsentGeography.Unknown, string Country = "")
{
    public bool Success => Error is null;
}
