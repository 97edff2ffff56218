/*
 * Counts Update calls and the real time they span; once half a second has gathered, it writes the
 * average to the label and starts over.
 */
using Anvil;

namespace MainGame;

/// <summary>Shows how many frames a second are drawn, for tests.</summary>
public sealed class FPSShow : Component, IUpdate
{
    const float UPDATE_INTERVAL = 0.5f;

    public Label FPS_Text = null!;

    float m_AccumulatedTime;
    int m_Frames;

    public void Update()
    {
        m_AccumulatedTime += Stage.Current.Clock.RealDelta;
        m_Frames++;
        if (m_AccumulatedTime < UPDATE_INTERVAL) return;
        // 30 frames in 0.5 seconds show 60.
        FPS_Text.Text = $"FPS: {MathF.Round(m_Frames / m_AccumulatedTime)}";
        (m_AccumulatedTime, m_Frames) = (0, 0);
    }
}
