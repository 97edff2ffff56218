namespace GameScripts.Model;

/// <summary>One tile of a <see cref="BoardCache"/>.</summary>
public sealed class CardCache
{
    /// <summary>The tile's icon.</summary>
    public int id;
    public int row;
    public int col;
    public int layer;
    public bool merged;
    public bool back;
    public bool coverOpened;
    public bool inHolder;
    public bool isRemovalCard;
    public int removalCardCount;
    public int unknownCardState;
    public bool isStreakStarCard;
}
