namespace MainGame;

/// <summary>Ids and names that several parts of the game share.</summary>
public static class Define
{
    // Flags in the main save record.
    public const int CanShowInterAd = 100002;
    public const int CanLoadInterAd = 100003;
    public const int CanLoadRewardAd = 100004;

    public const string BannerScene = "banner0";
    public const string InterScene = "inter0";
    public const string RewardScene = "reward0";
    public const string NativeScene = "native0";

    // From these levels on the ads are allowed.
    public const int BannerUnlockLevel = 6;
    public const int InterUnlockLevel = 11;

    /// <summary>The remote setting with a new player's ad revenue of one day: top percentage, then country.</summary>
    public const string adRevenueOneDayConfigKey = "NewUserAdLTVTOP{0}_{1}";
}
