using WrynFramework;

namespace MainGame;

public static class LabelExtension
{
    /// <summary>Shows one of the game's texts, with its placeholders filled.</summary>
    public static void SetKeyValue(this LocalizedLabel label, LanguageDefine key, params object[] value) => label.SetKeyValue(key.ToString(), value);
}
