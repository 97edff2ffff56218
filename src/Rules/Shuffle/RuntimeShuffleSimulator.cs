namespace Tilewren.Rules;

/// <summary>Judges a deal of the shuffle: digs only through free tiles, as the player must.</summary>
public sealed class RuntimeShuffleSimulator(BoardShape shape) : HolderPlayout(shape)
{
    /// <summary>All that lies on the target goes, and all that stands on one side of it.</summary>
    protected override void AddPlans(int target, int blockers)
    {
        var (above, left, right) = (CountFree(Shape.Above(target)), CountFree(Shape.Left(target)), CountFree(Shape.Right(target)));
        if (above < 0)
            return;
        if (left >= 0 && above + left == blockers)
            AddPlan(target, Shape.Above(target), Shape.Left(target));
        if (right >= 0 && above + right == blockers && (left, right) != (0, 0))
            AddPlan(target, Shape.Above(target), Shape.Right(target));
    }
}
