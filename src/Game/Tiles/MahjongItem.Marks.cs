using Anvil;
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
    Picture? FacePicture => (Tile.IsStreakStarCard ? CardResLoader.S.GetSpriteByName(SpecialAtlas, StreakStarMgr.S.SpriteName) : null)
        ?? MahjongIconHelper.GetIconWithId(IconId);

    UnknownCardCover? UnknownCover => GameVersionMgr.S.GetUnknownCardGroup() == 1 ? unknownCardRock : unknownCardSticker;

    public bool IsRemovalCard => Tile.IsRemovalCard;
    public int RemovalCardCount => Tile.RemovalCardCount;
    public bool IsStreakStarCard => Tile.IsStreakStarCard;
    /// <summary>A cover hides the face.</summary>
    public bool IsUnknownCard => Tile.IsUnknownCard;
    public UnknownCardState UnknownCardState => Tile.UnknownCardState;
    /// <summary>A cover hides the face, or did.</summary>
    public bool IsUnknownCardRaw => Tile.UnknownCardState != UnknownCardState.None;
    public bool UnknownCardRevealed => Tile.UnknownCardState == UnknownCardState.Revealed;

    /// <summary>What flies when a cover breaks.</summary>
    public Particles? GetRockEffect() => unknownCardRock?.effect;
    public Particles? GetStickerEffect() => unknownCardSticker?.effect;

    /// <summary>Merging the tile removes so many further pairs.</summary>
    public void SetRemovalCard(int count)
    {
        Tile.RemovalCardCount = count;
        ShowMarks();
    }

    public void ClearRemovalCard() => SetRemovalCard(0);

    public void SetStreakStarCard() => MarkStreakStar(true);
    public void ClearStreakStarCard() => MarkStreakStar(false);

    /// <summary>The player's streak by now decides which star it is.</summary>
    public void ApplyStreakStarVisual() => icon.Picture = FacePicture;

    /// <summary>A shuffle has given the tile another face below its star.</summary>
    public void ReapplyStreakStarAfterShuffle()
    {
        if (IsStreakStarCard) ApplyStreakStarVisual();
    }

    public void ShowStreakStarEffect(bool show)
    {
        if (streakStarCard is not null) streakStarCard.Active = show;
    }

    /// <summary>A cover of its own hides the face until the tile is taken or hinted at.</summary>
    public void SetUnknownCard() => MarkUnknownCard(UnknownCardState.Hidden);
    public void ClearUnknownCard() => MarkUnknownCard(UnknownCardState.None);

    /// <summary>A kept board comes back. The state of an ordinary tile changes nothing.</summary>
    public void RestoreUnknownCard(UnknownCardState state)
    {
        if (state != UnknownCardState.None) MarkUnknownCard(state);
    }

    /// <summary>Breaks the cover of an unknown card and shows its face.</summary>
    public async Task RevealUnknownCard()
    {
        if (!Tile.IsUnknownCard) return;
        Tile.UnknownCardState = UnknownCardState.Revealed;
        UnknownCover?.Break(_order + 100);
        AudioHelper.S.PlaySoundShoot("stoneBreak");
        await Wait.Seconds(RevealDuration, Node.Destroyed);
        ShowMarks();
    }

    void MarkUnknownCard(UnknownCardState state)
    {
        Tile.UnknownCardState = state;
        ShowMarks();
    }

    void MarkStreakStar(bool marked)
    {
        Tile.IsStreakStarCard = marked;
        ApplyStreakStarVisual();
        ShowMarks();
    }

    /// <summary>Shows the marks that the tile has by now.</summary>
    void ShowMarks()
    {
        if (removalCard is not null) removalCard.Active = Tile.IsRemovalCard;
        if (removalCardNum is not null) removalCardNum.Text = $"{Tile.RemovalCardCount}";
        ShowStreakStarEffect(IsStreakStarCard);
        if (unknownCard is null) return;
        unknownCard.Active = Tile.IsUnknownCard;
        foreach (var cover in (ReadOnlySpan<UnknownCardCover?>)[unknownCardRock, unknownCardSticker]) cover?.Show(cover == UnknownCover);
    }
}
