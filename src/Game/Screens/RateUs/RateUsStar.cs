/*
 * Draws a single star and raises an event with its id when tapped. It doesn't light itself: the
 * listening panel answers by calling UpdateStar on each star.
 */
using System.Numerics;
using Anvil;

namespace GameScripts.UIModule.Components.Widgets;

/// <summary>One star of a rating.</summary>
public sealed class RateUsStar : Component
{
    const float PopScale = 1.2f, PopDuration = 0.1f;

    /// <summary>Which one, from 1.</summary>
    public int id;
    public Image star = null!;
    public MyButton button = null!;
    public Picture normal = null!;
    public Picture select = null!;

    public event Action<int>? OnRateUsStarClick;

    /// <summary>Lights up to the chosen star, which pops.</summary>
    public void UpdateStar(int selectId)
    {
        // With 3 chosen, stars 1 to 3 light up and only star 3 pops.
        star.Picture = id <= selectId ? select : normal;
        // A pop may still be running; without the reset the next would start from a half-grown
        // star.
        star.Node.StopTweens(Property.Scale);
        star.Node.Scale = Vector3.One;
        if (id == selectId) star.Node.ScaleTo(PopScale, PopDuration).Repeat(2, yoyo: true);
    }

    public void OnStarClick() => OnRateUsStarClick?.Invoke(id);

    protected override void OnStart()
    {
        star.Picture = normal;
        button.Clicked += OnStarClick;
    }
}
