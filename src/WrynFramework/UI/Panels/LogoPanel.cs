using Anvil;

namespace WrynFramework;

/// <summary>A splash whose bar creeps on by itself and waits near its end until the work is done.</summary>
public sealed class LogoPanel : AbstractPanel, IUpdate
{
    const float AlmostFull = 0.99f, Step = 0.02f;

    bool m_Refresh;
    float m_FillAmount;

    public Image fillImg { get; set; } = null!;
    public MyText fillText { get; set; } = null!;

    public void SetProgress(float value) => m_FillAmount = value;

    public void Update()
    {
        if (!m_Refresh) return;
        if (m_FillAmount <= AlmostFull) m_FillAmount = MathF.Min(m_FillAmount + Step, AlmostFull);
        else m_Refresh = false;
        fillImg.Fill = m_FillAmount;
        fillText.Text = $"{(int)(m_FillAmount * 100)}%";
    }

    protected override void OnOpen() => m_Refresh = true;
    protected override void OnClose() => m_Refresh = false;
}
