/*
 * Builds the tray's dividing lines from the slot positions of its base class and switches its
 * lights and frame effect. Init runs the base first, then lays the lines and hides both lights; a
 * missing node is skipped.
 */
using Anvil;

namespace MainGame;

/// <summary>The tray with lines between its slots, and lights.</summary>
public sealed class NewTileHolder : BaseTileHolder
{
    public Node? lines;
    /// <summary>The line between two slots, to be copied.</summary>
    public Node? line;
    public Particles? FrameEffect;
    public Node? extraFrame;
    public Node? breathingLight;

    public override void Init(int count)
    {
        base.Init(count);
        UpdateTileHolder();
        HideExtraFrame();
        HideBreathingLight();
    }

    public override void ShowExtraFrame()
    {
        if (extraFrame is null) return;
        // Placed anew at each showing, on the last slot, so it follows MaxSize.
        extraFrame.LocalPosition = GetTileLocalPos(MaxSize - 1);
        extraFrame.Active = true;
    }

    public override void HideExtraFrame() => Switch(extraFrame, false);
    public override void ShowBreathingLight() => Switch(breathingLight, true);
    public override void HideBreathingLight() => Switch(breathingLight, false);

    public override void PlayFrameEffect()
    {
        if (FrameEffect is null) return;
        // Only the width follows the tray; the area's other values stay.
        FrameEffect.Area = FrameEffect.Area with { X = Node.Rect.Width };
        FrameEffect.Node.Active = true;
        FrameEffect.Play();
    }

    public override void StopFrameEffect() => Switch(FrameEffect?.Node, false);

    public override void UpdateTileHolder()
    {
        if (lines is null || line is null) return;
        // Loops over a copy, as destroying may change the child list.
        foreach (var old in lines.Children.ToArray()) old.DestroyNow();
        // One line fewer than slots: a MaxSize of 7 gives 6, each halfway between neighbours.
        for (var i = 1; i < MaxSize; i++)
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
