namespace MainGame.Manager;

public sealed partial class LevelMgr
{
    /// <summary>The pools from which levels without a place of their own are drawn.</summary>
    public enum LevelSeedPoolType
    {
        Rookie,
        Normal,
        Hard,
    }
}
