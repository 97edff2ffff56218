/*
 * Starts an endless fade out and in for each star at creation, if autoplay is on. ShowOnce and
 * ShowLoop go through Shine instead, which replaces the tweens a star has with a single rise and
 * fall.
 */
using System.Collections;
using Anvil;

namespace WrynFramework;

/// <summary>Lets stars twinkle.</summary>
public sealed class StarAnim : Component
{
    /// <summary>All pictures on the node and below it unless they are set.</summary>
    public Image[] stars { get; set; } = [];
    public bool isAutoPlay { get; set; } = true;

    /// <summary>Lets each star shine up once.</summary>
    public void ShowOnce() => Shine(1, (0.2f, 0.5f), (0.5f, 1));

    /// <summary>Lets them shine up again and again.</summary>
    public void ShowLoop() => Run(Loop());

    protected override void OnCreate()
    {
        if (stars.Length == 0) stars = [.. Node.GetBelow<Image>(includeInactive: true)];
        if (!isAutoPlay) return;
        // Random lengths and delays keep the stars out of step.
        foreach (var star in stars)
            new Sequence(star)
                .Append(star.FadeTo(0, RandomHelper.Range(1f, 2f)))
                .Append(star.FadeTo(1, RandomHelper.Range(0.5f, 2f)))
                .Repeat(-1).After(RandomHelper.Range(1f, 4f));
    }

    IEnumerator Loop()
    {
        while (true)
        {
            Shine(0.8f, (0.2f, 0.3f), (0.5f, 0.6f));
            // The slowest shine takes 0.8 + 0.3 + 0.6 = 1.7, so it is over before the next round
            // stops its tweens.
            yield return 1.8f;
        }
    }

    void Shine(float delay, (float Min, float Max) up, (float Min, float Max) down)
    {
        foreach (var star in stars)
        {
            // Without this an endless twinkle would go on changing the same alpha.
            star.StopTweens();
            new Sequence(star)
                .Append(star.FadeTo(1, RandomHelper.Range(up.Min, up.Max)))
                .Append(star.FadeTo(0, RandomHelper.Range(down.Min, down.Max)))
                .After(delay);
        }
    }
}
