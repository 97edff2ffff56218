namespace Tilewren.Rules;

/// <summary>Helps when no pair can be made: two tiles change faces, and a pair lies free. The others stay as they are.</summary>
public static class NotMergeFix
{
    public static int[] UpdateMahjongLocation(ShuffleSnapshot board, int seed)
    {
        int[] icons = [.. board.IconIds];
        var places = new BoardState(board.Shape);
        int[] free = [.. Enumerable.Range(0, icons.Length).Where(places.IsFree)];
        new SeededRandom(seed).Shuffle<int>(free);
        var pairs =
            from tile in free
            from partner in Enumerable.Range(0, icons.Length)
            where partner != tile && icons[partner] == icons[tile]
            from place in free
            where place != tile
            select (partner, place);
        foreach (var (partner, place) in pairs.Take(1))
            (icons[place], icons[partner]) = (icons[partner], icons[place]);
        return icons;
    }
}
