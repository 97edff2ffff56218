using Anvil;
using WrynFramework;

namespace MainGame;

/// <summary>Praises the player after a lesson, with a glad face and two lines. Whoever opened it closes it.</summary>
[UIInfoConfig("GuideSucceedPanel")]
public class GuideSucceedPanel : AbstractPanel
{
    static readonly string[] Sounds = ["sound_guide_3_encourage", "sound_guide_4_encourage"];

    public Node[] emojis = [];

    [Bind] readonly Label Encourage1 = null!;
    [Bind] readonly Label Encourage2 = null!;

    /// <param name="args">Which face, and the lines.</param>
    protected override void OnPanelOpen(object[] args)
    {
        base.OnPanelOpen(args);
        var index = (int)args[0];
        for (var i = 0; i < emojis.Length; i++) emojis[i].Active = i == index;
        (Encourage1.Text, Encourage2.Text) = ((string)args[1], (string)args[2]);
        AudioHelper.S.PlaySoundShoot(Sounds[index % Sounds.Length]);
    }
}
