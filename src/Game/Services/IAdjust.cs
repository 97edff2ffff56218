namespace SdkAdapter;

/// <summary>Knows which advertisement brought a player, and counts what players bring.</summary>
public interface IAdjust
{
    void Start(AdjustConfig config);

    /// <param name="answer">Gets null when nothing is known.</param>
    void GetAttribution(Action<AdjustAttribution?> answer);

    void TrackEvent(string token);
    void TrackAdRevenue(AdjustAdRevenue revenue);
}
