/*
 * Tests each message's LogFlag against CurLogFlag and hands what passes to the Journal as
 * information, warning, error or exception. Info and Error hold that test for plain text, while
 * coloured text goes through the log form that takes a Color and wraps it with AddColor. The named
 * shortcuts only fix a colour, a category or both. CurLogFlag is shared by all callers, so a
 * change to it counts from the next call on.
 */
using System.Runtime.CompilerServices;
using Anvil;

namespace WrynFramework;

/// <summary>
/// Writes to the engine's journal the lines whose category is switched on. What must be seen in any case goes there directly.
/// Safe from any thread.
/// </summary>
public static class Log
{
    /// <summary>
    /// Each channel is 127.5 of 255, which rounds to the even 128, so the tag reads #808080.
    /// </summary>
    static readonly Color Grey = new(0.5f, 0.5f, 0.5f);

    /// <summary>The categories that are written.</summary>
    public static LogFlag CurLogFlag = LogFlag.Normal | LogFlag.Warning | LogFlag.Error;

    // Goes first: i("x", LogFlag.Game) would fit the other form, too.
    [OverloadResolutionPriority(1)]
    public static void i(object? msg, LogFlag logFlag = LogFlag.Normal) => Info(msg, logFlag);

    /// <summary>
    /// Tag and message are joined without a separator: i("Net:", 5) writes "Net:5".
    /// </summary>
    public static void i(string? tag, object? msg, LogFlag logFlag = LogFlag.Normal) => Info($"{tag}{msg}", logFlag);

    public static void e(object? msg, LogFlag logFlag = LogFlag.Error) => Error(msg, logFlag);

    /// <summary>
    /// Chosen by the declared type: an exception held in an object variable goes to the form above
    /// and is written as plain text under Error.
    /// </summary>
    public static void e(Exception e, LogFlag logFlag = LogFlag.Exception)
    {
        if (CurLogFlag.IsHasFlag(logFlag)) Journal.Exception(e);
    }

    public static void w(object? msg, LogFlag logFlag = LogFlag.Warning)
    {
        if (CurLogFlag.IsHasFlag(logFlag)) Journal.Warning($"{msg}");
    }

    public static void log(object? msg, LogFlag logFlag = LogFlag.Normal) => Info(msg, logFlag);

    public static void log(object? msg, Color color, LogFlag logFlag = LogFlag.Normal)
    {
        // The tags are built only after the test, so a category that is off costs no formatting
        // here.
        if (CurLogFlag.IsHasFlag(logFlag)) Journal.Info(AddColor(msg, color));
    }

    /// <summary>
    /// Sorted under Normal unless told otherwise, so the Normal switch governs it although the
    /// Journal gets it as an error.
    /// </summary>
    public static void logError(object? msg, LogFlag logFlag = LogFlag.Normal) => Error(msg, logFlag);

    public static void LogErrorFormat(string msg1, LogFlag logFlag, params object?[] msg2)
    {
        // Formatting runs only when the category is on. Literal braces in msg1 must be doubled, or
        // string.Format takes them for placeholders.
        if (CurLogFlag.IsHasFlag(logFlag)) Journal.Error(string.Format(msg1, msg2));
    }

    public static void logRed(object? msg, LogFlag logFlag = LogFlag.Normal) => log(msg, new Color(1, 0, 0), logFlag);
    public static void logGreen(object? msg, LogFlag logFlag = LogFlag.Normal) => log(msg, new Color(0, 1, 0), logFlag);
    public static void logBlue(object? msg, LogFlag logFlag = LogFlag.Normal) => log(msg, new Color(0, 0, 1), logFlag);
    public static void logCyan(object? msg, LogFlag logFlag = LogFlag.Normal) => log(msg, new Color(0, 1, 1), logFlag);
    public static void logMagenta(object? msg, LogFlag logFlag = LogFlag.Normal) => log(msg, new Color(1, 0, 1), logFlag);
    /// <summary>
    /// The fractions are whole steps of 255, so they come back exactly: the tag reads #FFEB04.
    /// </summary>
    public static void logYellow(object? msg, LogFlag logFlag = LogFlag.Normal) => log(msg, new Color(1, 235 / 255f, 4 / 255f), logFlag);
    public static void logGrey(object? msg, LogFlag logFlag = LogFlag.Normal) => log(msg, Grey, logFlag);
    public static void logWhite(object? msg, LogFlag logFlag = LogFlag.Normal) => log(msg, new Color(1, 1, 1), logFlag);
    public static void logBlack(object? msg, LogFlag logFlag = LogFlag.Normal) => log(msg, new Color(0, 0, 0), logFlag);

    public static void Log_SDK(object? msg) => Info(msg, LogFlag.SDK);
    public static void ErrorLog_SDK(object? msg) => Error(msg, LogFlag.SDK_ERROR);
    public static void Log_Editor(object? msg) => Info(msg, LogFlag.Editor);
    public static void Log_Android(object? msg) => Info(msg, LogFlag.Android);
    public static void Log_Net(object? msg) => Info(msg, LogFlag.Net);
    public static void ErrorLog_Net(object? msg) => Error(msg, LogFlag.Net_ERROR);
    public static void Log_AD(object? msg) => Info(msg, LogFlag.AD);
    public static void ErrorLog_AD(object? msg) => Error(msg, LogFlag.AD_ERROR);
    public static void Log_FrameWork(object? msg) => log(msg, Grey, LogFlag.Framework);
    public static void ErrorLog_FrameWork(object? msg) => Error(msg, LogFlag.Framework_ERROR);
    public static void Log_Game(object? msg) => Info(msg, LogFlag.Game);
    public static void ErrorLog_Game(object? msg) => Error(msg, LogFlag.Game_ERROR);
    public static void Log_RichLabelEvent(object? msg, Color color) => log(msg, color, LogFlag.RichLabel_Event);

    /// <summary>The message between colour tags; the alpha isn't written.</summary>
    public static string AddColor(object? msg, Color color)
    {
        return $"<color=#{Byte(color.R):X2}{Byte(color.G):X2}{Byte(color.B):X2}>{msg}</color>";

        // The clamp keeps each channel at two hex digits: 1.2 would otherwise give 306, written as
        // 132, and spoil the tag.
        static int Byte(float channel) => (int)MathF.Round(Math.Clamp(channel, 0, 1) * 255);
    }

    static void Info(object? msg, LogFlag logFlag)
    {
        // A null message becomes an empty line, and the message's ToString runs only when the
        // category is on.
        if (CurLogFlag.IsHasFlag(logFlag)) Journal.Info($"{msg}");
    }

    static void Error(object? msg, LogFlag logFlag)
    {
        if (CurLogFlag.IsHasFlag(logFlag)) Journal.Error($"{msg}");
    }
}
