using Anvil;

namespace WrynFramework.Tests.UI;

/// <summary>A stage with an interface, whose templates a test writes itself.</summary>
public abstract class PanelTest : PlayerTest
{
    static readonly string[] Names = ["first", "second", "third", "other", "page", "bound", "floatmessagepanel"];

    protected PanelTest()
    {
        Templates.Register(typeof(UIMgr).Assembly);
        Templates.Register(typeof(CircleRotateAnim).Assembly);
        Templates.Register(typeof(PanelTest).Assembly);
        Template("UIRoot", """
            <UIRoot anchor="stretch" panelRoot="panels" hideRoot="asleep" effectRoot="effects">
              <Node name="asleep" active="false"/><Node name="panels" anchor="stretch"/><Node name="effects"/>
            </UIRoot>
            """);
        Template("First", "<FirstPanel anchor='stretch'/>");
        Template("Second", "<SecondPanel anchor='stretch'/>");
        Template("Third", "<ThirdPanel anchor='stretch'/>");
        // The bundle only says that there are such templates; the engine reads them from the files above.
        AddBundle("ui", [.. Names.Select(name => ($"{name}.xml", Array.Empty<byte>()))]);
        Journal.Written += Hear;
    }

    protected static UIMgr Mgr => UIMgr.S;
    protected List<string> Errors { get; } = [];

    /// <summary>The open panels from the lowest to the highest, with their sort indexes.</summary>
    protected static string Stack => string.Join(' ', Mgr.activePanelInfoList.Select(info => $"{info.abstractPanel?.Node.Name}:{info.sortIndex}"));

    protected void Template(string name, string xml) => Files[$"ui/{name}.xml"] = xml;

    /// <summary>Loading takes some frames, opening another one.</summary>
    protected void Settle() => Step(5);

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
