using System.Numerics;
using Anvil;

namespace GameScripts.UIModule.Components.Widgets;

/// <summary>Sizes a picture in the middle of the screen so that it covers all of it and keeps its proportions.</summary>
public sealed class SafeBackground : Component
{
    public void FixSize()
    {
        var share = Stage.Size / Node.Rect.Size;
        Node.Scale = new Vector3(MathF.Max(share.X, share.Y)) with { Z = 1 };
    }

    protected override void OnStart() => FixSize();
}
