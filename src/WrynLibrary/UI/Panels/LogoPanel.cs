using Anvil;

namespace WrynFramework;

/// <summary>A splash with a bar that creeps nearly to its end, and waits there until the game says that it is ready.</summary>
public sealed class LogoPanel : AbstractPanel, IUpdate
{
    const float Step = 0.02f, Nearly = 0.99f;

    float m_FillAmount;
    bool m_Refresh;

    public Image fillImg { get; set; } = null!;
    public Label fillText { get; set; } = null!;

    /// <summary>More than 0.99 ends the waiting.</summary>
    public void SetProgress(float value) => m_FillAmount = value;

    public void Update()
    {
        if (!m_Refresh) return;
        if (m_FillAmount <= Nearly) m_FillAmount = Math.Min(m_FillAmount + Step, Nearly);
        else m_Refresh = false;
        fillImg.Fill = m_FillAmount;
        fillText.Text = $"{(int)(m_FillAmount * 100)}%";
    }

    protected override void OnOpen() => m_Refresh = true;
    protected override void OnClose() => m_Refresh = false;
}
