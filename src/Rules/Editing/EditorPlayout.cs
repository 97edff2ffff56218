using Tilewren.Rules;

namespace GameEditorScripts;

/// <summary>
/// Rates a colouring: what lies on a tile is taken off it, free or not, and the tile after it even when that hasn't freed it.
/// The summaries in level files are made by this rule.
/// </summary>
public sealed class EditorPlayout(BoardShape shape) : HolderPlayout(shape)
{
    protected override int SlotsForPair(int blockers) => blockers + 1;

    protected override void AddPlans(int target, int blockers)
    {
        var above = Board.Covers(target);
        if (above > blockers)
            return;
        var (left, right) = (CountFree(Shape.Left(target)), CountFree(Shape.Right(target)));
        if (above > 0 && (left <= 0 || right <= 0))
        {
            if (above == blockers)
                AddPlan(target, Shape.Above(target));
            return;
        }

        if (left > 0 && above + left == blockers)
            AddPlan(target, Shape.Above(target), Shape.Left(target));
        if (right > 0 && above + right == blockers)
            AddPlan(target, Shape.Above(target), Shape.Right(target));
        if (above == 0 && left > 0 && right > 0 && left + right == blockers)
            AddPlan(target, Shape.Left(target), Shape.Right(target));
    }
}
