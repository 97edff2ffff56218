namespace MainGame.Manager;

public sealed partial class LevelMgr
{
    /// <summary>A row of a level table.</summary>
    /// <param name="LevelName">The level's file.</param>
    /// <param name="Diff">The letter of its difficulty.</param>
    /// <param name="Reduces">Easier files, in the order in which failures bring them.</param>
    /// <param name="LevelType">How the level gets its place: <see cref="Fixed"/>, <see cref="Tail"/>, <see cref="Loop"/>, or by chance.</param>
    /// <param name="LevelDiff">How hard the level screen calls it.</param>
    public sealed record LevelSeedEntry(int Num, string LevelName, string Diff, string[] Reduces, int LevelType, int LevelDiff)
    {
        /// <summary>Played at its number.</summary>
        public const int Fixed = 1;
        /// <summary>Drawn by its letter once the fixed levels are through.</summary>
        public const int Tail = 2;
        /// <summary>Played in turn, for ever, once the fixed levels are through.</summary>
        public const int Loop = 3;

        public LevelSeedPoolType Pool => Diff.ToUpperInvariant() switch
        {
            "A" => LevelSeedPoolType.Rookie,
            "C" => LevelSeedPoolType.Hard,
            _ => LevelSeedPoolType.Normal,
        };

        /// <summary>The file to load after so many steps down; the last one serves for all further steps.</summary>
        /// <param name="reduceIndex">-1 for the level itself.</param>
        public string ResolveLevelAssetName(int reduceIndex) =>
            reduceIndex < 0 || Reduces.Length == 0 ? LevelName : Reduces[Math.Min(reduceIndex, Reduces.Length - 1)];
    }
}
