namespace WrynFramework;

/// <summary>A piece of work that is started and later says that it has finished.</summary>
public class CommandNode
{
    public delegate void CommandNodeEvent(CommandNode command);

    CommandNodeEvent? m_OnCommandComplate;

    /// <summary>The step after this one in a sequence.</summary>
    public CommandNode? nextCommand { get; set; }

    public void SetCommandNodeEventListener(CommandNodeEvent? listener) => m_OnCommandComplate = listener;

    public virtual void Start() { }

    /// <summary>Called by the command itself when its work is done.</summary>
    protected virtual void FinishCommand() => m_OnCommandComplate?.Invoke(this);
}
