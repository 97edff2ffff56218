namespace MainGame.Manager;

// A test: from some number of full-screen advertisements a day on, others take their place.
public sealed partial class GameAdMgr
{
    /// <summary>Today's limit.</summary>
    public int m_InterIV { get; private set; } = 999;

    public bool IsInterCountMax() => AnalyseData.S.interMax;
}
