using Anvil;

namespace WrynFramework;

/// <summary>Fades the items of a list: the last can be seen best.</summary>
public sealed class AlphaGradient : Component, IUpdate
{
    const float Least = 0.2f;

    /// <summary>What fades; what the own node shows unless it is set.</summary>
    public Graphic? target { get; set; }
    /// <summary>The most that an item fades against the next.</summary>
    public float maxStep { get; set; } = 0.2f;

    public void Update()
    {
        if (target is null || Node.Parent is not { } parent) return;
        var count = parent.Children.Count;
        var alpha = 1 - MathF.Min(maxStep, 1f / count) * (count - Node.Index);
        target.Color = target.Color.WithAlpha(Math.Clamp(alpha, Least, 1));
    }

    protected override void OnCreate() => target ??= Node.Get<Graphic>();
}
