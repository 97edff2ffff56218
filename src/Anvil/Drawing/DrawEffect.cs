/*
 * While enabled, takes over the drawing of its node's graphics: DrawList calls this Draw instead
 * of theirs.
 */
namespace Anvil;

/// <summary>Changes how what its node shows is drawn.</summary>
public abstract class DrawEffect : Component
{
    /// <summary>
    /// Has to call graphic.Draw itself, or the graphic's own drawing is left out.
    /// </summary>
    internal abstract void Draw(Graphic graphic, Painter painter);

    protected override void OnEnable() => SetEffect(this);
    protected override void OnDisable() => SetEffect(null);

    void SetEffect(DrawEffect? effect)
    {
        // Reaches only graphics already on this node, not its children's.
        foreach (var component in Node.Components)
            if (component is Graphic graphic) graphic.Effect = effect;
    }
}
