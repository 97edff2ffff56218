using Anvil;

namespace GameScripts.UIModule.Components.Widgets;

/// <summary>Turns its node without end.</summary>
public sealed class UIRotate : Component, IUpdate
{
    /// <summary>Degrees in a second, counter-clockwise.</summary>
    public float speed;

    public void Update() => Node.Angle += speed * Stage.Current.Clock.Delta;
}
