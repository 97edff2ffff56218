using System.Text;
using Anvil;

namespace WrynFramework.Tests.UI;

/// <summary>A stage with an interface, whose templates a test writes itself.</summary>
public abstract class PanelTest : StageTest
{
    readonly Dictionary<string, string> m_Templates = new()
    {
        ["UIRoot"] = """
            <UIRoot anchor="stretch" panelRoot="panels" hideRoot="asleep" effectRoot="effects">
              <Node name="asleep" active="false"/><Node name="panels" anchor="stretch"/><Node name="effects"/>
            </UIRoot>
            """,
        ["First"] = "<FirstPanel anchor='stretch'/>",
        ["Second"] = "<SecondPanel anchor='stretch'/>",
        ["Third"] = "<ThirdPanel anchor='stretch'/>",
    };

    protected PanelTest()
    {
        Templates.Register(typeof(UIMgr).Assembly);
        Templates.Register(typeof(PanelTest).Assembly);
        Stage.Assets.Read = path => m_Templates.GetValueOrDefault(Path.GetFileNameWithoutExtension(path)) is { } xml ? Encoding.UTF8.GetBytes(xml) : null;
        Journal.Written += Hear;
    }

    protected static UIMgr Mgr => UIMgr.S;
    protected List<string> Errors { get; } = [];

    /// <summary>The open panels from the lowest to the highest, with their sort indexes.</summary>
    protected static string Stack => string.Join(' ', Mgr.activePanelInfoList.Select(info => $"{info.abstractPanel?.Node.Name}:{info.sortIndex}"));

    protected void Template(string name, string xml) => m_Templates[name] = xml;

    /// <summary>Loading takes a frame, opening happens in the next.</summary>
    protected void Settle() => Step(3);

    public override void Dispose()
    {
        Journal.Written -= Hear;
        base.Dispose();
    }

    void Hear(JournalLevel level, string text)
    {
        if (level >= JournalLevel.Error) Errors.Add(text);
    }
}

/// <summary>Keeps what happened to it.</summary>
public abstract class TestPanel : AbstractPanel
{
    public readonly List<string> Seen = [];
    public Action<object[]>? Opening;
    public BackKeyCodeResult BackKey;

    protected override void OnPanelOpen(object[] args)
    {
        Seen.Add($"open({string.Join(',', args)})");
        Opening?.Invoke(args);
    }

    public override BackKeyCodeResult OnBackKeyDown()
    {
        Seen.Add("back");
        return BackKey;
    }

    protected override void OnClose() => Seen.Add("close");
}

[UIInfoConfig("First")]
public sealed class FirstPanel : TestPanel;

[UIInfoConfig("Second")]
public sealed class SecondPanel : TestPanel;

[UIInfoConfig("Third", cacheCount: 1)]
public sealed class ThirdPanel : TestPanel;

[UIInfoConfig("NoSuchTemplate")]
public sealed class LostPanel : TestPanel;
