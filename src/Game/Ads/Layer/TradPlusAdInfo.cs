using WrynFramework;

namespace SdkAdapter;

/// <summary>What TradPlus tells of a seen advertisement. The game has no units there.</summary>
public sealed class TradPlusAdInfo
{
    public string? adsource_name, adunit_id, ecpm, ecpm_level, ecpm_precision, networkType, request_id;

    /// <summary>The revenue of one view; it is told for a thousand.</summary>
    public double ecpmValue => (ecpm ?? "").StrToDouble() / 1000;
}
