using System.Numerics;
using Anvil;

namespace MainGame;

/// <summary>The tray as it looks: its slots, the lines between them, and its lights.</summary>
public sealed class NewTileHolder : Component
{
    /// <summary>What room the tray has beside its slots.</summary>
    public float horizontalPadding;

    public Node? lines;
    /// <summary>The line between two slots, to be copied.</summary>
    public Node? line;
    /// <summary>Sparkles around the tray, with the combo.</summary>
    public Particles? FrameEffect;
    /// <summary>Marks the slot that was added.</summary>
    public Node? extraFrame;
    /// <summary>Glows while one slot is left.</summary>
    public Node? breathingLight;

    float _slotSpacing = 140;
    int _count = 1;

    public int MaxSize => _count;

    public void Init(int count, float slotSpacing)
    {
        (_count, _slotSpacing) = (Math.Max(1, count), MathF.Max(10, slotSpacing));
        Node.Rect.Width = _count * _slotSpacing + 2 * horizontalPadding;
        RefreshLines();
        HideExtraFrame();
        HideBreathingLight();
    }

    /// <summary>The middle of a slot, from the left; the nearest one when there is none of that number.</summary>
    public Vector3 GetTileLocalPos(int index) => new((Math.Clamp(index, 0, _count - 1) - (_count - 1) / 2f) * _slotSpacing, 0, 0);

    public void ShowExtraFrame()
    {
        if (extraFrame is null) return;
        extraFrame.LocalPosition = GetTileLocalPos(_count - 1);
        extraFrame.Active = true;
    }

    public void HideExtraFrame() => Switch(extraFrame, false);
    public void ShowBreathingLight() => Switch(breathingLight, true);
    public void HideBreathingLight() => Switch(breathingLight, false);

    public void PlayFrameEffect()
    {
        if (FrameEffect is null) return;
        FrameEffect.Area = FrameEffect.Area with { X = Node.Rect.Width };
        FrameEffect.Node.Active = true;
        FrameEffect.Play();
    }

    public void StopFrameEffect() => Switch(FrameEffect?.Node, false);

    /// <summary>The level ended: no light stays on.</summary>
    public void GameEnded()
    {
        HideBreathingLight();
        StopFrameEffect();
    }

    void RefreshLines()
    {
        if (lines is null || line is null) return;
        foreach (var old in lines.Children.ToArray()) old.DestroyNow();
        for (var i = 1; i < _count; i++)
        {
            var copy = line.Clone(lines);
            copy.LocalPosition = (GetTileLocalPos(i - 1) + GetTileLocalPos(i)) / 2;
            copy.Active = true;
        }
    }

    static void Switch(Node? node, bool on)
    {
        if (node is not null) node.Active = on;
    }
}
