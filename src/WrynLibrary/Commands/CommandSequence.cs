namespace WrynFramework;

/// <summary>Runs its steps one after another; a step is a command or a group of joined ones.</summary>
public class CommandSequence : CommandNode
{
    CommandNode? m_FirstCommand;
    CommandNode? m_CurrentCommand;
    CommandNode? m_PreCommand;

    public CommandSequence Append(CommandNode command)
    {
        m_PreCommand = m_CurrentCommand;
        SetLastStep(command);
        return this;
    }

    /// <summary>Lets the command run side by side with the last step.</summary>
    public CommandSequence Join(CommandNode command)
    {
        if (m_CurrentCommand is not CommandGroup group || group.GetType() != typeof(CommandGroup))
        {
            group = new CommandGroup();
            if (m_CurrentCommand is { } alone) group.Add(alone);
            SetLastStep(group);
        }
        group.Add(command);
        return this;
    }

    public override void Start()
    {
        if (m_FirstCommand is { } first) first.Start();
        else FinishCommand();
    }

    void SetLastStep(CommandNode step)
    {
        if (m_PreCommand is { } before) before.nextCommand = step;
        else m_FirstCommand = step;
        m_CurrentCommand = step;
        step.SetCommandNodeEventListener(OnSubCommondComplate);
    }

    void OnSubCommondComplate(CommandNode step)
    {
        if (step.nextCommand is { } next) next.Start();
        else FinishCommand();
    }
}
