/*
 * Plays a tween sequence on each lock image and hides the image when its sequence ends. Init and
 * PlayLockAnim both clear the running sequences first, so two never move the same lock.
 */
using System.Numerics;
using Anvil;

namespace MainGame;

/// <summary>The locks that swing over a tile when it is tapped while both its sides are held.</summary>
public sealed class MahjongLockAnim : Component
{
    const float Swing = 8;

    public Canvas canvas = null!;
    public Image[] locks = [];

    readonly List<Tween> _sequences = [];

    /// <summary>
    /// Also runs whenever the tile's sorting order is updated, so a swing under way ends there.
    /// </summary>
    public void Init(int order)
    {
        (canvas.OwnOrder, canvas.Order) = (true, order);
        RemoveLockAnim();
    }

    public void PlayLockAnim()
    {
        RemoveLockAnim();
        foreach (var image in locks)
        {
            var node = image.Node;
            (node.Scale, node.Angles, node.Active) = (Vector3.Zero, Vector3.Zero, true);
            image.Color = Color.White.WithAlpha(0);
            // One run takes 0.2 + 0.01 + 3 × 0.2 + 0.1 + 0.2 = 1.11 seconds.
            _sequences.Add(new Sequence()
                .Append(node.ScaleTo(1, 0.2f)).Join(image.FadeTo(1, 0.2f))
                .Append(node.TurnTo(Swing, 0.01f))
                .Append(node.TurnTo(-Swing, 0.2f))
                .Append(node.TurnTo(Swing, 0.2f))
                .Append(node.TurnTo(-Swing, 0.2f))
                .Append(node.TurnTo(0, 0.1f))
                .Append(node.ScaleTo(0, 0.2f)).Join(image.FadeTo(0, 0.2f))
                .Then(() => node.Active = false));
        }
    }

    public void RemoveLockAnim()
    {
        foreach (var sequence in _sequences) sequence.Kill();
        _sequences.Clear();
        // A killed sequence can stop halfway, so the locks are hidden here.
        foreach (var image in locks) image.Node.Active = false;
    }
}
