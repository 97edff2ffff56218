using WrynFramework;

namespace MainGame;

/// <summary>Explains the tiles that hide their faces, the first time a level has some.</summary>
[UIInfoConfig("GuideUnknownCardPanel")]
public sealed class GuideUnknownCardPanel : AbstractPanel
{
    [Bind] readonly MyButton Close = null!;
    [Bind] readonly MyButton GotIt = null!;

    protected override void AddEvent()
    {
        Close.Clicked += OnClickGotIt;
        GotIt.Clicked += OnClickGotIt;
    }

    /// <param name="args">What goes on when the panel closes.</param>
    protected override void OnPanelOpen(object[] args)
    {
        base.OnPanelOpen(args);
        if (args is [Action closed, ..]) RegisterCloseAction(closed);
    }

    void OnClickGotIt()
    {
        GameData.S.SetGuideUnknownCardShown(true);
        CloseSelfPanel();
    }
}
