using Anvil;

namespace GameScripts.UIModule.Components.Widgets;

/// <summary>Fills its parent but for a strip above and one below. A panel's own <see cref="WrynFramework.AbstractPanel.safeArea"/> also makes room for the banner.</summary>
public sealed class SafeArea : Component
{
    public float m_SafeAreaTopOffset, m_SafeAreaBottomOffset;

    public void InitViewSafeArea() =>
        (Node.Rect.OffsetMin, Node.Rect.OffsetMax) = (new(0, m_SafeAreaBottomOffset), new(0, -m_SafeAreaTopOffset));

    protected override void OnStart() => InitViewSafeArea();
}
