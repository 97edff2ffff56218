using Anvil;

namespace MainGame;

/// <summary>The band that a flying tile may draw behind it. Tiles that fly together lie in the order in which they took off.</summary>
public sealed partial class MahjongItem
{
    static readonly HashSet<MahjongItem> _activeTrailItems = [];

    public Trail? trailRenderer;

    Canvas? _faceCanvas;

    /// <summary>The tiles that draw a trail now.</summary>
    public static IReadOnlyCollection<MahjongItem> ActiveTrailItems => _activeTrailItems;

    public void EnableTrail()
    {
        if (trailRenderer is null || !GameVersionMgr.S.IsTrailingEffect() || GameGuide.IsMaskShowing) return;
        var order = (Node.GetInParents<Canvas>()?.Order ?? 0) + 2 * _activeTrailItems.Count;
        _activeTrailItems.Add(this);
        _faceCanvas ??= content.GetOrAdd<Canvas>();
        (_faceCanvas.OwnOrder, _faceCanvas.Order) = (true, order + 1);
        trailRenderer.Order = order;
        trailRenderer.Node.Active = trailRenderer.Emitting = true;
    }

    /// <summary>Lets the trail fade.</summary>
    public async Task DisableTrail()
    {
        if (!_activeTrailItems.Contains(this)) return;
        trailRenderer!.Emitting = false;
        await Wait.Seconds(trailRenderer.Lifetime, Node.Destroyed);
        ForceDisableTrail();
    }

    /// <summary>Ends the trail at once.</summary>
    public void ForceDisableTrail()
    {
        if (!_activeTrailItems.Remove(this)) return;
        trailRenderer!.Node.Active = false;
        _faceCanvas!.OwnOrder = false;
    }
}
