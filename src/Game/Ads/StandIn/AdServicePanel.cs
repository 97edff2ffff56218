using WrynFramework;

namespace SdkAdapter;

/// <summary>The stand-in's own screens, for developers: says how its units are, or asks about personal advertisements.</summary>
[UIInfoConfig("AdServicePanel")]
public sealed class AdServicePanel : BaseDialogPanel
{
    [Bind] readonly MyRichLabel Title = null!;
    [Bind] readonly MyRichLabel Message = null!;
    [Bind] readonly MyButton Close = null!;
    [Bind] readonly MyButton Refuse = null!;
    [Bind] readonly MyButton Allow = null!;

    Action<bool>? _decide;

    /// <param name="args">Title, text, and who is told the answer where there is a question.</param>
    protected override void OnPanelOpen(object[] args)
    {
        base.OnPanelOpen(args);
        (Title.Text, Message.Text) = ((string)args[0], (string)args[1]);
        _decide = args is [_, _, Action<bool> decide] ? decide : null;
        Close.Node.Active = _decide is null;
        Refuse.Node.Active = Allow.Node.Active = _decide is not null;
    }

    protected override void AddEvent()
    {
        Close.Clicked += CloseSelfPanel;
        Refuse.Clicked += () => Decide(false);
        Allow.Clicked += () => Decide(true);
    }

    void Decide(bool allowed)
    {
        _decide!(allowed);
        CloseSelfPanel();
    }
}
