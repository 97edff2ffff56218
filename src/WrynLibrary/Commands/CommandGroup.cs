namespace WrynFramework;

/// <summary>Starts its commands together and finishes with the last of them.</summary>
public class CommandGroup : CommandNode
{
    readonly List<CommandNode> m_GuideCommandList = [];
    int m_ComplateCommandCount;

    public void Add(CommandNode command) => m_GuideCommandList.Add(command);

    public override void Start()
    {
        // Counted first: a command may finish within its own start.
        m_ComplateCommandCount = m_GuideCommandList.Count;
        if (m_ComplateCommandCount == 0) FinishCommand();
        foreach (var command in m_GuideCommandList)
        {
            command.SetCommandNodeEventListener(OnSubCommondComplate);
            command.Start();
        }
    }

    void OnSubCommondComplate(CommandNode command)
    {
        if (--m_ComplateCommandCount == 0) FinishCommand();
    }
}
