using System.Diagnostics;
using System.Text;
using Anvil;

namespace WrynFramework;

/// <summary>Copies what is logged to a file, and what went wrong to the screen. For developers.</summary>
[TAnvilSingletonName("[Tools]/DebugLogger")]
public sealed class DebugLogger : TAnvilSingleton<DebugLogger>, IUpdate
{
    const int MAX_DUMP_STACK_LINE = 6;
    const int MaxLines = 21;

    static readonly List<string> m_Lines = [];

    readonly Queue<string> m_WriteTxt = new();
    string m_Outpath = "";
    bool m_Dump2File, m_Dump2Screen;
    Label? m_Label;

    /// <param name="dumpPath">The folder for "outLog.txt"; the player's own when empty.</param>
    public void InitDebuggerLog(string dumpPath = "", bool dump2File = true, bool dump2Screen = true)
    {
        Log.i("Init[DebugLogger]");
        (m_Dump2File, m_Dump2Screen) = (dump2File, dump2Screen);
        m_Outpath = Path.Combine(dumpPath.Length > 0 ? dumpPath : PathHelper.persistentDataPath, "outLog.txt");
        Log.i($"日志记录文件：{m_Outpath}");
        if (dump2File) File.Delete(m_Outpath);
        if (!dump2File && !dump2Screen) return;
        Journal.Written -= HandleLog;
        Journal.Written += HandleLog;
    }

    public void HandleLog(JournalLevel level, string text)
    {
        if (m_Dump2File)
            lock (m_WriteTxt) m_WriteTxt.Enqueue(text);
        if (m_Dump2Screen && level != JournalLevel.Info) SaveLog(text);
    }

    /// <summary>Adds a line to the screen; the oldest gives way.</summary>
    public static void SaveLog(params object?[] objs)
    {
        if (isApplicationQuit) return;
        lock (m_Lines)
        {
            if (m_Lines.Count >= MaxLines) m_Lines.RemoveAt(0);
            m_Lines.Add(string.Join(", ", objs));
        }
    }

    /// <summary>Logs the nearest callers.</summary>
    public static void DumpStack()
    {
        var text = new StringBuilder();
        foreach (var frame in new StackTrace(1, true).GetFrames().Take(MAX_DUMP_STACK_LINE - 1))
            text.AppendLine($"{frame.GetFileName()}: {frame.GetMethod()?.Name}() :[{frame.GetFileLineNumber()}]");
        if (text.Length == 0) return;
        Log.w("********** BEGIN STACK **********");
        Log.w(text);
        Log.w("**********  END STACK **********");
    }

    public void Update()
    {
        if (m_Dump2File) WriteFile();
        if (m_Dump2Screen) Show();
    }

    protected override void OnDestroy() => Journal.Written -= HandleLog;

    void WriteFile()
    {
        lock (m_WriteTxt)
        {
            if (m_WriteTxt.Count == 0) return;
            File.AppendAllLines(m_Outpath, m_WriteTxt);
            m_WriteTxt.Clear();
        }
    }

    void Show()
    {
        lock (m_Lines)
        {
            if (m_Lines.Count == 0) return;
            m_Label ??= OnScreenText.Add(Node, new Color(1, 0, 0));
            m_Label.Text = string.Join('\n', m_Lines);
        }
    }
}
