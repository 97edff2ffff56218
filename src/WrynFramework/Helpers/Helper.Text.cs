using System.Diagnostics;
using System.Runtime.CompilerServices;
using Anvil;

namespace WrynFramework;

public static partial class Helper
{
    /// <summary>Fills the format; when that fails, logs it and gives the format itself.</summary>
    public static string SafeFormat(string format, object?[] args)
    {
        try
        {
            return string.Format(format, args);
        }
        catch (Exception e)
        {
            Journal.Error(e.Message + e.StackTrace);
            return format;
        }
    }

    /// <summary>The same with arguments separated by ";".</summary>
    public static string SafeFormat(string format, string? paramList) => SafeFormat(format, String2ObjectArray(paramList, ";"));

    public static bool StringStartWith(string? str, string? value) =>
        str is not null && value is not null && str.StartsWith(value, StringComparison.Ordinal);

    public static string FormatAmount(long count) => count < 10000 ? $"{count}" : $"{count / 1000}K";

    public static bool IsConfigStringValid(string? value) => value is not (null or "" or "-1" or "null" or "Null" or "NULL");

    /// <summary>The width in narrow characters: what isn't ASCII counts two.</summary>
    public static int GetCharacterCount(string str) => str.Sum(c => c >= 128 ? 2 : 1);

    /// <summary>"Move" of "Move (x, y)".</summary>
    public static string GetFuncName(string? func) => (func ?? "").Split('(', ')')[0].Replace(" ", "");

    /// <summary>"x" and "y" of "Move (x, y)".</summary>
    public static string[] GetFuncParams(string? func)
    {
        var open = (func ?? "").IndexOf('(');
        if (open < 0) return [];
        var parameters = func![(open + 1)..].Split(')')[0].Replace("(", "");
        return [.. Pieces(parameters, ',').Select(piece => piece.Trim(' '))];
    }

    /// <summary>"Coin.bytes" of "Coin_#12.bytes".</summary>
    public static string GetClassName(string? name)
    {
        var mark = (name ?? "").IndexOf("_#", StringComparison.Ordinal);
        if (mark < 0) return "";
        var dot = name!.IndexOf('.');
        return name[..mark] + (dot < 0 ? "" : name[dot..]);
    }

    /// <summary>The calls that led here, the outermost first: "Outer::Run()->Inner::Step()".</summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    public static string GetStackTraceModelName()
    {
        var calls = new StackTrace(1).GetFrames()
            .TakeWhile(frame => frame.GetILOffset() != StackFrame.OFFSET_UNKNOWN)
            .Select(frame => frame.GetMethod())
            .Where(method => method?.Name is not ("ResponseWrite" or "ResponseWriteError"))
            .Select(method => $"{method?.DeclaringType?.Name}::{method?.Name}()");
        return string.Join("->", calls.Reverse());
    }

    public static string[] NewStringList(string[]? args, int start) => Tail(args, start);
    public static object?[] NewArgList(object?[]? args, int start) => Tail(args, start);

    /// <summary>An argument given as an int or as its text.</summary>
    public static int QueryIntArgs(object?[]? args, int index) => Query(args, index) switch { int number => number, string text => String2Int(text), _ => 0 };
    public static bool QueryBoolArgs(object?[]? args, int index) => Query(args, index) is true;
    public static float QueryFloatArgs(object?[]? args, int index) => Query(args, index) is float number ? number : 0;

    public static T[] MergerArray<T>(T[]? first, T[]? second) => first is null || second is null ? [] : [.. first, .. second];

    /// <summary>Whole seconds since the year 1, in UTC.</summary>
    public static long GetCurrentTimeSecond() => DateHelper.Clock.GetUtcNow().Ticks / TimeSpan.TicksPerSecond;

    static T[] Tail<T>(T[]? args, int start) => args is null || start < 0 || start >= args.Length ? [] : args[start..];

    static object? Query(object?[]? args, int index) => args is null || index >= args.Length ? null : args[index];
}
