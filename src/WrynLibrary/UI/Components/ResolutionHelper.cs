using System.Numerics;
using Anvil;

namespace WrynFramework;

/// <summary>Fits places and sizes to the screen that were made for another one.</summary>
[TAnvilSingletonName("[Tools]/ResolutionHelper")]
public sealed class ResolutionHelper : TAnvilSingleton<ResolutionHelper>
{
    /// <summary>The size they were made for.</summary>
    public Vector2 designResolution { get; set; } = Stage.Size;

    public Vector3 TranslateScale(Vector3 standardScale, ResolutionMode mode) => standardScale * new Vector3(Factors(mode), 0);

    public void AdapterResolution(Rect target, ResolutionMode mode)
    {
        var factors = Factors(mode);
        target.Node.Scale *= new Vector3(factors, 1);
        target.AnchoredPosition *= factors;
    }

    Vector2 Factors(ResolutionMode mode)
    {
        var factors = Stage.Size / designResolution;
        return mode == ResolutionMode.KeepRatio ? new(MathF.Min(factors.X, factors.Y)) : factors;
    }
}
