namespace Tilewren.Rules;

/// <summary>When the holder deserves a word: emptied after a tight spot, or saved from its last slot. Times are in seconds.</summary>
public sealed class HolderFeedback(Holder holder)
{
    const float HolderClearEffectCooldown = 10;

    bool _hadTwoUnmatchable;
    float _lastClearEffect = -HolderClearEffectCooldown;
    bool _turnaroundShown;

    /// <summary>One slot is left.</summary>
    public bool IsCriticalMoment { get; private set; }

    /// <summary>To be called when a tile has landed.</summary>
    public void UpdateHolderUnmatchableState() =>
        _hadTwoUnmatchable |= holder.IsHolderAllDifferent;

    /// <summary>An undo, a revive or a new level starts over.</summary>
    public void ForgetUnmatchable() => _hadTwoUnmatchable = false;

    /// <summary>Merging these two empties a holder that was in a tight spot: the combo number leaves the stage to the effect.</summary>
    public bool ShouldTriggerHolderClearAfterRemove(Tile first, Tile second, float now) =>
        IsClearDue(now) && holder.Items.All(tile => tile == first || tile == second);

    /// <summary>Whether to show the effect now that nothing merges any more. Answers true once.</summary>
    public bool TryTriggerHolderClearEffect(float now)
    {
        if (!IsClearDue(now) || holder.Items.Count > 0)
            return false;
        _hadTwoUnmatchable = false;
        _lastClearEffect = now;
        return true;
    }

    /// <summary>To be called after every landing, merge and undo. Returns whether the critical moment began or ended.</summary>
    public bool CheckCriticalMoment()
    {
        var free = holder.Capacity - holder.LandedCount;
        var was = IsCriticalMoment;
        IsCriticalMoment = free == 1;
        _turnaroundShown &= free < 3;
        return was != IsCriticalMoment;
    }

    /// <summary>Whether a merge deserves the word for a turnaround: once in a tight spot.</summary>
    public bool TryShowTurnaround()
    {
        var show = IsCriticalMoment && !_turnaroundShown;
        _turnaroundShown |= show;
        return show;
    }

    bool IsClearDue(float now) => _hadTwoUnmatchable && now - _lastClearEffect >= HolderClearEffectCooldown;
}
