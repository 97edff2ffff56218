using Anvil;

namespace WrynFramework;

/// <summary>Counts its label to a new number.</summary>
public sealed class NumberUpdateAnim : Component, IUpdate
{
    int m_Number, m_TargetNumber, m_StepValue;
    float m_Duration, m_Passtime;
    bool m_IsChange;
    string m_Unit = "";

    /// <summary>The label on the own node unless it is set.</summary>
    public Label? showNumberLabel { get; set; }

    /// <param name="unit">Stands in front of the number.</param>
    public void InitLabel(int number, string unit)
    {
        (m_Number, m_Unit) = (number, unit);
        Show();
    }

    /// <summary>While it counts only the target changes, not the pace.</summary>
    public void SetTargetValue(int num, float dur)
    {
        if (num == m_Number) return;
        m_TargetNumber = num;
        if (m_IsChange) return;
        (m_IsChange, m_Duration, m_StepValue) = (true, dur, num - m_Number);
    }

    public void Update()
    {
        if (!m_IsChange) return;
        var delta = Stage.Current.Clock.Delta;
        // Time may stand still.
        var steps = delta > 0 ? (int)(m_Duration / delta) : 0;
        m_Passtime += delta;
        if (steps > 0) m_Number += m_StepValue / steps;
        if (m_Passtime >= m_Duration) (m_Number, m_Passtime, m_IsChange) = (m_TargetNumber, 0, false);
        Show();
    }

    protected override void OnCreate() => showNumberLabel ??= Node.Get<Label>();

    void Show()
    {
        if (showNumberLabel is not null) showNumberLabel.Text = $"{m_Unit}{m_Number}";
    }
}
