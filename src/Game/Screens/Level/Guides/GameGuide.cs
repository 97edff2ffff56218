using System.Numerics;
using Anvil;
using WrynFramework;

namespace MainGame;

/// <summary>What the lessons show over the level screen: the hand, the words, the dimmed board.</summary>
public sealed class GameGuide : Component
{
    /// <summary>How far the bubble is above the tray that it is about: as long as its tail.</summary>
    const float BubbleDistance = 50;

    /// <summary>Dims the board below the tiles that a tip is about.</summary>
    public Canvas background = null!;
    /// <summary>Keeps all touches from the screen.</summary>
    public Canvas transparentBackground = null!;
    public Node messageContent = null!;
    public Label message = null!;
    public Follow hand = null!;
    public Node msg2Content = null!;
    public Label msg2 = null!;
    /// <summary>The badge for a perfect move.</summary>
    public Node perfect = null!;
    /// <summary>The lesson about the full tray, with its bubble.</summary>
    public Node full = null!;
    public Image shade = null!;
    public Follow bubble = null!;

    /// <summary>Some lesson keeps all touches from the screen.</summary>
    public static bool IsMaskShowing { get; private set; }

    public void ShowMask(bool show)
    {
        transparentBackground.Node.Active = IsMaskShowing = show;
        if (!show) return;
        foreach (var item in MahjongItem.ActiveTrailItems.ToArray()) item.ForceDisableTrail();
    }

    /// <summary>Lifts the tray above the mask and explains it.</summary>
    public async Task ShowFull(Node tray)
    {
        var (parent, index) = (tray.Parent, tray.Index);
        var dark = shade.Color;
        full.Active = true;
        tray.SetParent(full);
        (bubble.Target, bubble.Offset) = (tray, new(0, tray.Rect.Max.Y + BubbleDistance));
        try
        {
            (bubble.Node.Scale, shade.Color) = (Vector3.Zero, dark.WithAlpha(0));
            _ = shade.FadeTo(dark.A, 0.3f);
            await bubble.Node.ScaleTo(1, 0.3f).Wait(Node.Destroyed);
            await Wait.Seconds(2, Node.Destroyed);
            _ = shade.FadeTo(0, 0.3f);
            await bubble.Node.ScaleTo(0, 0.3f).Wait(Node.Destroyed);
        }
        finally
        {
            tray.SetParent(parent);
            tray.Index = index;
            full.Active = false;
            shade.Color = dark;
        }
    }

    /// <summary>Drops in the words of a first lesson; none hides them.</summary>
    public void ShowLevelGuide(string? key) => ShowLevelGuide(key, -335);

    // The first board in three steps: a tile, its twin, and what became of them.
    public void ShowLevelGuide1() => ShowLevelGuide("Guide_Level_1_1", -300);
    public void ShowLevelGuide2() => ShowLevelGuide("Guide_Level_1_2", -300);
    public void ShowLevelGuide3() => ShowLevelGuide("Guide_Level_1_3", -300);

    /// <summary>Points at a tile; at none, the hand goes.</summary>
    public void UpdateGuideTouch(MahjongItem? item)
    {
        hand.Node.Active = item is not null;
        hand.Target = item?.Node;
    }

    /// <summary>Explains the special tiles of a level: those of the layer with this sorting order stay bright.</summary>
    public void ShowGuideLevel4(int order) => ShowSpecialGuide(order, -360);
    public void ShowGuideLevel8(int order) => ShowSpecialGuide(order, -40);

    /// <summary>Ends the lesson of the level.</summary>
    public void CleanGuide(int level)
    {
        if (level is 4 or 8) PlayHideGuideLevel4Anim();
        else messageContent.Active = hand.Node.Active = msg2Content.Active = background.Node.Active = false;
    }

    public void PlayHideGuideLevel4Anim()
    {
        background.Node.Active = false;
        msg2Content.ScaleTo(0, 0.3f).Then(() => msg2Content.Active = false);
    }

    public void ShowPerfectAnim()
    {
        perfect.Active = true;
        this.CallWithDelay(2, () => perfect.Active = false);
    }

    protected override void OnStart() =>
        messageContent.Active = hand.Node.Active = msg2Content.Active = perfect.Active = background.Node.Active = transparentBackground.Node.Active = false;

    void ShowLevelGuide(string? key, float height)
    {
        messageContent.Active = !string.IsNullOrEmpty(key);
        if (string.IsNullOrEmpty(key)) return;
        message.Text = I18NMgr.GetCurStr(key);
        messageContent.Rect.AnchoredPosition = new(0, height);
        var place = messageContent.LocalPosition;
        messageContent.LocalPosition += new Vector3(0, 200, 0);
        messageContent.MoveLocalTo(place, 0.2f);
    }

    void ShowSpecialGuide(int order, float height)
    {
        background.Node.Active = true;
        background.Order = order - 1;
        (msg2Content.Active, msg2Content.Scale, msg2Content.LocalPosition) = (true, Vector3.One, new(0, height, 0));
        msg2.Text = I18NMgr.GetCurStr("tutorial_special_tiles_guide");
    }
}
