using Anvil;
using GameScripts.Manager;
using Tilewren.Rules;

namespace MainGame;

/// <summary>Special tiles: a count that takes further pairs along, a star, a cover that breaks.</summary>
public sealed partial class MahjongItem
{
    const string SpecialAtlas = "CardsSpecial_Atlas";

    /// <summary>How long a breaking cover is to be seen.</summary>
    const float RevealDuration = 0.5f;

    public Node? removalCard;
    public Label? removalCardNum;
    public Node? streakStarCard;
    /// <summary>Holds the two covers of unknown cards.</summary>
    public Node? unknownCard;
    public UnknownCardCover? unknownCardRock;
    public UnknownCardCover? unknownCardSticker;

    /// <summary>A star takes the place of the face.</summary>
    Picture? FacePicture => Tile.IsStreakStarCard
        ? CardResLoader.S.GetSpriteByName(SpecialAtlas, "mahjong_remove_1")
        : MahjongIconHelper.GetIconWithId(IconId);

    /// <summary>Shows the marks that the tile has by now.</summary>
    public void ShowMarks()
    {
        if (removalCard is not null) removalCard.Active = Tile.IsRemovalCard;
        if (removalCardNum is not null) removalCardNum.Text = $"{Tile.RemovalCardCount}";
        if (streakStarCard is not null) streakStarCard.Active = Tile.IsStreakStarCard;
        if (unknownCard is null) return;
        unknownCard.Active = Tile.IsUnknownCard;
        var group = GameVersionMgr.S.GetUnknownCardGroup();
        unknownCardRock?.Show(group == 1);
        unknownCardSticker?.Show(group == 2);
    }

    /// <summary>Breaks the cover of an unknown card and shows its face.</summary>
    public async Task RevealUnknownCard()
    {
        if (!Tile.IsUnknownCard) return;
        Tile.UnknownCardState = UnknownCardState.Revealed;
        (GameVersionMgr.S.GetUnknownCardGroup() == 1 ? unknownCardRock : unknownCardSticker)?.Break(_order + 100);
        AudioHelper.S.PlaySoundShoot("stoneBreak");
        await Wait.Seconds(RevealDuration, Node.Destroyed);
        ShowMarks();
    }
}
