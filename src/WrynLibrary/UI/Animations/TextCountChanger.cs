using Anvil;

namespace WrynFramework;

/// <summary>Shows a count, and pops when it changes.</summary>
public sealed class TextCountChanger : Component
{
    int m_Count = -1;
    Tween? m_Tweener;

    /// <summary>The label on the own node unless it is set.</summary>
    public Label? label { get; set; }

    public void SetCount(int count, bool anim)
    {
        if (m_Count > 0 && anim)
        {
            m_Tweener?.Kill();
            m_Tweener = new Sequence(Node).Append(Node.ScaleTo(1.2f, 0.3f)).Append(Node.ScaleTo(1, 0.2f));
        }
        m_Count = count;
        if ((label ??= Node.Get<Label>()) is { } shown) shown.Text = $"{count}";
    }
}
