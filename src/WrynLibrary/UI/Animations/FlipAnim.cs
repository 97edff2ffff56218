/*
 * Squeezes the front page to no width and then widens the back page, and swaps the two references
 * so that the next call turns back.
 */
using System.Numerics;
using Anvil;

namespace WrynFramework;

/// <summary>Turns from one page to the other, and back the next time.</summary>
public sealed class FlipAnim : Component
{
    public Node frontPage { get; set; } = null!;
    public Node backPage { get; set; } = null!;

    public void FlipPage() => FlipPage(Ease.OutQuad, 0.3f);

    public void FlipPage(Func<float, float> easeType, float duration)
    {
        frontPage.Scale = Vector3.One;
        backPage.Scale = new(0, 1, 1);
        frontPage.ScaleTo(new Vector3(0, 1, 1), duration).Ease(easeType);
        // Waits for the first half to end, so a duration of 0.3 makes a flip of 0.6.
        backPage.ScaleTo(Vector3.One, duration).After(duration).Ease(easeType);
        (frontPage, backPage) = (backPage, frontPage);
    }
}
