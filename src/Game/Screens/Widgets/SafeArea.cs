using Anvil;

namespace GameScripts.UIModule.Components.Widgets;

/// <summary>Keeps a node, which stretches over the screen, clear of its upper and lower edge.</summary>
public sealed class SafeArea : Component
{
    public float m_SafeAreaTopOffset;
    public float m_SafeAreaBottomOffset;

    public void InitViewSafeArea()
    {
        Node.Rect.OffsetMax = new(0, -m_SafeAreaTopOffset);
        Node.Rect.OffsetMin = new(0, m_SafeAreaBottomOffset);
    }

    protected override void OnCreate() => InitViewSafeArea();
}
