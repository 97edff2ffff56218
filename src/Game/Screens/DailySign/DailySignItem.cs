using Anvil;
using WrynFramework;

namespace MainGame;

/// <summary>A day of the week of victories.</summary>
public sealed class DailySignItem : MyPlinthScript
{
    public MyRichLabel title = null!;
    /// <summary>What is seen of a day with a victory, and of one without.</summary>
    public Image got = null!, notGot = null!;
    public Image? got1;
    /// <summary>Plays the stamp when it is switched on.</summary>
    public Animator stamp = null!;

    public void SetTitle(string text) => title.Text = text;

    public void SetGot(bool value)
    {
        got.Node.Active = value;
        if (got1 is not null) got1.Node.Active = value;
        notGot.Node.Active = !value;
    }
}
