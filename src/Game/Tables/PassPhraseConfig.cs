namespace TableDataConfig;

/// <summary>What is said after a won level: keys of the game's texts.</summary>
public sealed class PassPhraseConfig : Table<int, PassPhraseConfigClass>;

public sealed class PassPhraseConfigClass
{
    public int id;
    public string? phrase1;
    public string? phrase2;
}
