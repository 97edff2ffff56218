namespace GameScripts.ABTest;

/// <summary>The groups of a test that goes by a name.</summary>
public static class ABGroup
{
    public const int TestGroupA = 1;
    public const int TestGroupB = 2;
    public const int TestGroupC = 3;
    public const int TestGroupD = 4;
    public const int TestGroupE = 5;
    public const int TestGroupF = 6;
    public const int TestGroupG = 7;
    public const int TestGroupH = 8;
}
