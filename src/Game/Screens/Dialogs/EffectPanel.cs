using WrynFramework;

namespace MainGame;

/// <summary>Shows a message above all screens.</summary>
[UIInfoConfig("EffectPanel")]
public sealed class EffectPanel : AbstractPanel
{
    [Bind("+Message")] readonly GameMessage Message = null!;

    public void ShowMessage(string message, float time) => Message.ShowMessage(message, time);
    /// <summary>Where a sign of loading would show and go.</summary>
    public void ShowLoading() { }
    public void HideLoading() { }

    public void RemoveEffect() => Message.HideMessage();
}
