using System.Text.Json.Serialization;

namespace GameScripts.Model;

/// <summary>A level in progress, as it is stored after every move and taken up again when the game was closed.</summary>
public sealed class BoardCache
{
    public int level;
    /// <summary>The level has ended; a revive takes this back.</summary>
    public bool finished;
    /// <summary>Every tile by layer number, merged ones included.</summary>
    public OrderedDictionary<int, List<CardCache>>? items;
    /// <summary>The holder, in slot order.</summary>
    public List<HolderItemCache>? holderItems;
    /// <summary>The counts of merged removal cards that haven't had their effect, if there are any.</summary>
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)] public List<int>? removalCards;

    /// <summary>Whether the level goes on from this record instead of a fresh deal.</summary>
    public bool CanResume(int currentLevel) => level == currentLevel && !finished && IsWhole;

    /// <summary>There are tiles, each in a place of its own, and each that is left has its partner.</summary>
    bool IsWhole
    {
        get
        {
            CardCache[] cards = [.. (items ?? []).Values.SelectMany(layer => layer ?? []).Where(card => card is not null)];
            return cards.Length > 0 && cards.DistinctBy(card => (card.layer, card.row, card.col)).Count() == cards.Length
                && cards.Where(card => !card.merged).CountBy(card => card.id).All(face => face.Value % 2 == 0);
        }
    }
}
