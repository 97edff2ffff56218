using Anvil;
using WrynFramework;

namespace MainGame;

/// <summary>The result with a grade stamped on it.</summary>
[UIInfoConfig("SucceedPanel_Score")]
public sealed class SucceedPanel_Score : SucceedPanel
{
    static readonly string[] Sounds = ["succeed_sound_s", "succeed_sound_a", "succeed_sound_arrow"];

    public Node scoreIconS = null!, scoreIconA = null!, scoreIconArrow = null!;

    protected override void InitView()
    {
        base.InitView();
        foreach (var (i, icon) in new[] { scoreIconS, scoreIconA, scoreIconArrow }.Index()) icon.Active = rating == i + 1;
        PlayGrade().Forget();
    }

    async Task PlayGrade()
    {
        await WaitForSeconds(0.5f);
        if (rating > 0) AudioHelper.S.PlaySoundShoot(Sounds[rating - 1]);
    }
}
