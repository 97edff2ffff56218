using WrynFramework;

namespace GameScripts.Core.Utilities;

/// <summary>Level records to and from encrypted level files.</summary>
public static class LevelUtilities
{
    /// <summary>Whether the file now holds the level.</summary>
    public static bool WriteLevelFile(LevelInfo level, string file) =>
        IOHelper.WriteFile(file, CryptoUtility.EncryptLevel(LevelJson.Write(level), Constants.LevelCryptoKey)!);

    /// <summary>The level, or null when the bytes don't decrypt. Throws when they hold something else.</summary>
    public static LevelInfo? DecryptLevelData(byte[] bytes) =>
        CryptoUtility.DecryptLevel(bytes, Constants.LevelCryptoKey) is { } text ? LevelJson.Read<LevelInfo>(text) : null;
}
