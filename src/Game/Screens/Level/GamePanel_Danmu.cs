using Anvil;

namespace MainGame;

/// <summary>A strip that wanders once over the screen, from right to left, with a booster's picture and what it is good for.</summary>
public sealed class GamePanel_Danmu : Component
{
    const float WanderDuration = 12;

    /// <summary>What wanders; as wide as its text.</summary>
    public Node strip = null!;
    public Label txt2 = null!;
    public Image propIcon = null!;
    public Picture hintIcon = null!;
    public Picture undoIcon = null!;

    /// <summary>A new text takes the place of the one on its way.</summary>
    public void ShowPropBubble(string text, RewardType type)
    {
        propIcon.Picture = type == RewardType.Hint ? hintIcon : undoIcon;
        txt2.Text = text;
        strip.Active = true;
        Layouts.Rebuild(strip);
        var outside = (Node.Rect.Width + strip.Rect.Width) / 2;
        strip.LocalPosition = new(outside, 0, 0);
        strip.MoveLocalXTo(-outside, WanderDuration).Ease(Ease.Linear).Then(CleanAll);
    }

    /// <summary>The level has ended: nothing more to say.</summary>
    public void CleanAll() => strip.Active = false;
}
