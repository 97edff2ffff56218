namespace SdkAdapter;

/// <summary>The advertisement that brought the player, and what it cost.</summary>
public sealed record AdjustAttribution(
    string? Network, string? Campaign, string? Adgroup, string? Creative, string? CostType, double? CostAmount, string? CostCurrency, string JsonResponse);
