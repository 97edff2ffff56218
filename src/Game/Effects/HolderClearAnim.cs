/*
 * Slides a block to the mirrored x of its starting place while a word pops up and fades, all
 * started once from OnStart. With the default values the sweep takes 1 s, and the word appears at
 * 0.3 s and fades from 1.5 s.
 */
using Anvil;

namespace MainGame;

/// <summary>Sweeps over the tray that was emptied after a tight spot, and says so.</summary>
public sealed class HolderClearAnim : Component
{
    public Node sweepBlock = null!;
    public Group clearWord = null!;
    public float sweepDuration = 1;
    public float clearWordFadeOutDelay = 0.5f;

    protected override void OnStart()
    {
        var start = sweepBlock.Rect.AnchoredPosition;
        sweepBlock.Rect.MoveTo(start with { X = -start.X }, sweepDuration).Ease(Ease.Linear);
        clearWord.Alpha = 0;
        clearWord.Node.Scale = new(0.5f);
        new Sequence()
            .Wait(sweepDuration * 0.3f)
            .Append(clearWord.FadeTo(1, 0.15f)).Join(clearWord.Node.ScaleTo(1, 0.25f).Ease(Ease.OutBack))
            .Insert(sweepDuration + clearWordFadeOutDelay, clearWord.FadeTo(0, 0.2f));
    }
}
