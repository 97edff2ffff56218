/*
 * Lights the icon that matches the rating given as the panel opens, then plays that grade's sound
 * half a second later.
 */
using Anvil;
using WrynFramework;

namespace MainGame;

/// <summary>The result with a grade stamped on it.</summary>
[UIInfoConfig("SucceedPanel_Score")]
public sealed class SucceedPanel_Score : SucceedPanel
{
    static readonly string[] Sounds = ["succeed_sound_s", "succeed_sound_a", "succeed_sound_arrow"];

    public Node scoreIconS = null!, scoreIconA = null!, scoreIconArrow = null!;

    protected override void OnPanelOpen(object[] args)
    {
        base.OnPanelOpen(args);
        var rating = (int)args[2];
        // Ratings count from 1, the arrays from 0: rating 2 lights scoreIconA and plays Sounds[1],
        // while 0 lights nothing and stays silent.
        foreach (var (i, icon) in new[] { scoreIconS, scoreIconA, scoreIconArrow }.Index()) icon.Active = rating == i + 1;
        PlayGrade(rating).Forget();
    }

    async Task PlayGrade(int rating)
    {
        await WaitForSeconds(0.5f);
        if (rating > 0) AudioHelper.S.PlaySoundShoot(Sounds[rating - 1]);
    }
}
