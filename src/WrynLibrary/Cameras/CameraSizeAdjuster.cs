using System.Numerics;
using Anvil;

namespace WrynFramework;

/// <summary>Sizes a camera so that a reference resolution fits the screen.</summary>
public sealed class CameraSizeAdjuster : Component
{
    public Vector2 m_ReferenceResolution;
    public MatchMode m_MatchMode = MatchMode.Height;

    /// <summary>Shows at least the whole reference, also on the side that isn't matched.</summary>
    public bool m_NeedFit = true;

    /// <summary>Screen pixels to a world unit.</summary>
    public float m_ReferencePixelsPerUnit = 100;

    public Camera? m_Camera;

    public void Adjust() => m_Camera!.orthographicSize = SizeFor(Stage.Size);

    protected override void OnCreate()
    {
        m_Camera ??= Node.Get<Camera>();
        Adjust();
    }

    public float SizeFor(Vector2 screen)
    {
        var reference = m_ReferenceResolution / m_ReferencePixelsPerUnit;
        var aspect = screen.X / screen.Y;
        var size = m_MatchMode == MatchMode.Height ? reference.Y / 2 : screen.Y / (2 * m_ReferencePixelsPerUnit);
        if (!m_NeedFit) return size;
        return MathF.Max(size, m_MatchMode == MatchMode.Height ? reference.X / (2 * aspect) : reference.Y / 2);
    }
}
