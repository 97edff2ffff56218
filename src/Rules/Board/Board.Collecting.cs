namespace Tilewren.Rules;

public sealed partial class Board
{
    /// <summary>Decides what a tap (or, <paramref name="fromDrag"/>, a drop) on the tile does. Changes nothing.</summary>
    public CollectDecision Decide(Tile tile, bool fromDrag = false)
    {
        if (!tile.Touchable || Holder.IsDeadlocked && Holder.HasFlyingCards)
            return new(CollectOutcome.Refused);

        var opened = OpenedBackItem == tile ? null : OpenedBackItem;
        var companion = opened is { Touchable: true } && opened.IconId == tile.IconId && Holder.FreeSlots >= 2 ? opened : null;
        var closes = companion is null && !fromDrag ? opened : null;

        var staysUnseen = tile.IsBack && !tile.IsCoverOpened && !fromDrag && companion is null;
        if (staysUnseen && Holder.Count(tile.IconId) != 1)
            return new(CollectOutcome.Opened, Closes: closes);
        var outcome = Judge(tile, fromDrag);
        return new(outcome, outcome == CollectOutcome.Taken ? companion : null, closes);
    }

    CollectOutcome Judge(Tile tile, bool fromDrag)
    {
        var pairs = Holder.HasHolderPotentialMatch || Holder.Count(tile.IconId) > 0;
        if (fromDrag && !pairs)
            return CollectOutcome.Refused;
        // A tile whose partner waits needs no room: the two leave at once.
        if (Holder.FreeSlots > 0 || Holder.CountWaiting(tile.IconId) > 0)
            return CollectOutcome.Taken;
        return pairs || Holder.HasFlyingCards || HasBoardMatchForHolder ? CollectOutcome.Refused : CollectOutcome.Failed;
    }
}
