using System.Diagnostics.CodeAnalysis;
using Anvil;

namespace WrynFramework;

/// <summary>A bar of several pieces that fill one after the other.</summary>
public sealed class MultiStepProgressBar : Component
{
    float m_Progress;

    /// <summary>The pieces, from the first to the last; some may be missing.</summary>
    [AllowNull] public Image?[] targetImages { get; set => field = value ?? []; } = [];
    /// <summary>The share of the whole that each piece stands for.</summary>
    [AllowNull] public float[] precents { get; set => field = value ?? []; } = [];
    /// <summary>Takes the shares from the widths of the pieces.</summary>
    public bool autoBiild { get; set; }

    public float progress
    {
        get => m_Progress;
        set
        {
            m_Progress = Math.Clamp(value, 0, 1);
            UpdateUI();
        }
    }

    public void UpdateUI()
    {
        var sum = 0f;
        for (var i = 0; i < Math.Min(targetImages.Length, precents.Length); i++)
        {
            if (precents[i] > 0) targetImages[i]?.Fill = Math.Clamp((m_Progress - sum) / precents[i], 0, 1);
            sum += precents[i];
        }
    }

    public void InitPrecentData()
    {
        if (autoBiild) precents = [.. targetImages.Select(image => image is null ? 0 : image.Node.Rect.Width / Node.Rect.Width)];
    }

    protected override void OnCreate() => InitPrecentData();
}
