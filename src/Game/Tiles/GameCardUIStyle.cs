using Anvil;

namespace MainGame;

/// <summary>Gives a tile's body or back the pictures of the skin in use, each time the tile is taken from its pool.</summary>
public sealed class GameCardUIStyle : Component
{
    public bool isBack;
    public Image image = null!;
    /// <summary>The same picture as a figure that moves while the tile flies.</summary>
    public Skeleton? skeletonGraphic;
    /// <summary>Carries along what lies on the figure.</summary>
    public BoneFollower? follower;

    /// <summary>Shows the figure in place of the picture.</summary>
    public void ShowBonework() => Show(moving: true);

    public void ShowImage() => Show(moving: false);

    protected override void OnEnable()
    {
        var (name, skin) = GameVersionMgr.S.GetMahjongSkinGroup() switch
        {
            1 => ("diamond", "MJ4"),
            2 => ("metal", "MJ5"),
            3 => ("marble", "MJ3"),
            4 => ("wood", "MJ6"),
            _ => ("blue", "MJ2"),
        };
        var picture = (GameVersionMgr.S.IsLowerLeftView(), isBack) switch
        {
            (true, true) => "majiang2_lowerleft",
            (true, false) => "mahjong1_lowerleft",
            (false, true) => $"mahjong2_{name}",
            (false, false) => $"mahjong1_{name}",
        };
        image.Picture = Stage.Current.Assets.Picture($"tile/{picture}");
        if (skeletonGraphic is null) return;
        skeletonGraphic.Skin = skin;
        ShowImage();
    }

    void Show(bool moving)
    {
        if (skeletonGraphic is null) return;
        if (!moving)
        {
            skeletonGraphic.ResetPose();
            follower?.LateUpdate();
        }
        image.Enabled = !moving;
        skeletonGraphic.Node.Active = moving;
        if (follower is not null) follower.Enabled = moving;
    }
}
