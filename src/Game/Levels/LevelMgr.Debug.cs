/*
 * Moves the game to another level, colouring or level file while it runs. Level changes complete
 * the configured level first, then load, with a frame's wait between the steps. Colouring changes
 * only alter the cached index, which GetLevelSeed reads when the tiles are next coloured.
 */
using Anvil;
using WrynFramework;

namespace MainGame.Manager;

/// <summary>The developers' way to any level.</summary>
public sealed partial class LevelMgr
{
    public async Task DebugUpdateToLevel(int level)
    {
        CompleteConfiguredLevel();
        // Overwrites the player's saved progress too; going back from level 0 stays at 0.
        SaveData.GameLevel = Level = Math.Max(level, 0);
        await Wait.NextFrame();
        LoadLevelData();
        await Wait.NextFrame();
    }

    public Task DebugUpdateToNextLevel() => DebugUpdateToLevel(Level + 1);

    public Task DebugUpdateToLastLevel() => DebugUpdateToLevel(Level - 1);

    /// <summary>
    /// May pass the last colouring, because GetLevelSeed wraps it: with three, index 3 gives the
    /// first again.
    /// </summary>
    public void DebugUpdateToNextSeedIndex() => ChangeLevelCache(static cache => cache.seed++);

    /// <summary>
    /// Stops at 0, since -1 % 3 is -1 in C#, no valid index.
    /// </summary>
    public void DebugUpdateToLastSeedIndex() => ChangeLevelCache(static cache => cache.seed = Math.Max(cache.seed - 1, 0));

    /// <summary>The level's file, else the number of its first colouring.</summary>
    public string GetCurrentSeedName() => LevelInfo switch
    {
        { levelFile: { Length: > 0 } file } => file,
        { seeds: [var seed, ..] } => $"seed_{seed.seed}",
        _ => "",
    };

    /// <summary>Plays a level file in place of the current level.</summary>
    public async Task<bool> DebugLoadLevelByName(string assetName)
    {
        if (string.IsNullOrEmpty(assetName))
        {
            Log.e("DebugLoadLevelByName: assetName is empty");
            return false;
        }
        CompleteConfiguredLevel();
        CleanLevelCache();
        await Wait.NextFrame();
        if (!LoadLevelInfoByName(assetName, Level))
        {
            Log.e($"DebugLoadLevelByName: LoadLevelInfoByName failed for '{assetName}'");
            return false;
        }
        UpdateLastLevel();
        await Wait.NextFrame();
        return true;
    }
}
