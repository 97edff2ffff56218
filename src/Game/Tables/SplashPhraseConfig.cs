namespace TableDataConfig;

/// <summary>What is said while the game starts: keys of the game's texts.</summary>
public class SplashPhraseConfig : Table<int, SplashPhraseConfigClass>;

public sealed class SplashPhraseConfig_A : SplashPhraseConfig;
public sealed class SplashPhraseConfig_B : SplashPhraseConfig;

public sealed class SplashPhraseConfigClass
{
    public int id;
    public string? phrase;
    public string? signature;
    /// <summary>1: for the day's first start.</summary>
    public int type;
}
