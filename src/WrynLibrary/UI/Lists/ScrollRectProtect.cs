using System.Numerics;
using Anvil;

namespace WrynFramework;

/// <summary>Keeps a scroll view within its range while the view is switched off and other code moves its content.</summary>
public sealed class ScrollRectProtect : Component, ILateUpdate
{
    /// <summary>The own node's when it isn't set.</summary>
    public ScrollView? rect { get; set; }

    public void LateUpdate()
    {
        if ((rect ??= Node.Get<ScrollView>()) is not { } view) return;
        var position = Vector2.Clamp(view.Position, Vector2.Zero, Vector2.One);
        if (position != view.Position) view.Position = position;
    }
}
