using Anvil;
using WrynFramework;

namespace MainGame;

/// <summary>A booster in a gift, and how many of it there are.</summary>
public sealed class GiftItem : AbstractUIElement
{
    [Bind("booster/back")] readonly Image back = null!;
    [Bind("booster/back/icon")] readonly Image icon = null!;
    [Bind("booster/count")] readonly MyRichLabel count = null!;
    [Bind("burst")] readonly Node burst = null!;

    /// <summary>What moves; the item itself stays in its row.</summary>
    [Bind("booster")] public readonly Node Booster = null!;
    [Bind("booster")] public readonly Group Group = null!;

    public RewardType Type { get; private set; }

    public int Count { get; private set; }

    /// <summary>A booster's button and the sign on it.</summary>
    public static (Picture Button, Picture Icon) PicturesOf(RewardType type)
    {
        var (button, icon) = type switch
        {
            RewardType.Shuffle => ("btn3", "ic_prop_shuffle"),
            RewardType.Hint => ("btn4", "ic_prop_hint"),
            RewardType.Extra => ("btn5", "ic_prop_extra"),
            _ => ("btn_return_bottom", "ic_prop_undo"),
        };
        return (SpriteLoader.S.GetSpriteByName(button)!, SpriteLoader.S.GetSpriteByName(icon)!);
    }

    public void Show(RewardType type, int number)
    {
        Type = type;
        SetCount(number);
        (back.Picture, icon.Picture) = PicturesOf(type);
    }

    /// <summary>The number swells while it changes.</summary>
    public void CountTo(int number)
    {
        count.Node.ScaleTo(1.4f, 0.2f).Ease(Ease.OutQuad).Then(() =>
        {
            SetCount(number);
            Burst();
            count.Node.ScaleTo(1, 0.2f);
        });
    }

    public void Burst()
    {
        burst.Active = false;
        burst.Active = true;
    }

    void SetCount(int number)
    {
        Count = number;
        count.Text = $"x{number}";
    }
}
