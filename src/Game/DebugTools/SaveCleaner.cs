using Anvil;
using WrynFramework;

namespace MainGame;

/// <summary>Makes the next start the first one.</summary>
static class SaveCleaner
{
    public static void CleanAndQuit()
    {
        Clean();
        // Once more at the very end: who hears of the farewell saves what it still has in memory.
        Stage.Current.QuitStarted += Clean;
        Stage.Current.Host.Quit();
    }

    static void Clean()
    {
        CPlayerPrefs.DeleteAll();
        StoredPreferences.DeleteAll();
    }
}
