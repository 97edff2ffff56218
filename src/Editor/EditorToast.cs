/*
 * Shows one message at a time, fading it in and out around a pause that grows with its length. A
 * new message stops the running fade and cancels the earlier wait before it takes over.
 */
using System.Numerics;

namespace GameEditorScripts;

/// <summary>A text that comes, stays until it can have been read, and goes. The next one takes its place at once.</summary>
public sealed class EditorToast : Component
{
    const float FadeSeconds = 0.5f, HoldSeconds = 2, SecondsALetter = 0.06f, LongestHoldSeconds = 8, LongestLine = 1600;

    static readonly Vector2 Margin = new(80, 20);

    public Group group = null!;
    public Node content = null!;
    public Label message = null!;

    CancellationTokenSource? _cancel;

    public async Task ShowMessage(string text)
    {
        Stage.Current.Tweens.Kill(group);
        // Null means that nothing is showing, so the text fades in; otherwise it replaces the old
        // one at full opacity.
        group.Alpha = _cancel is null ? 0 : 1;
        _cancel?.Cancel();
        var cancel = _cancel = new();
        message.Text = text;
        // The widest line is set before measuring, then the box shrinks to the text.
        content.Rect.Width = LongestLine + Margin.X;
        content.Rect.Size = message.PreferredSize + Margin;
        _ = group.FadeTo(1, FadeSeconds);
        // 50 letters stay 3 seconds, 10 letters the least 2, and 200 the most 8.
        await Wait.Seconds(Math.Clamp(text.Length * SecondsALetter, HoldSeconds, LongestHoldSeconds), cancel.Token);
        _ = group.FadeTo(0, FadeSeconds);
        await Wait.Seconds(FadeSeconds, cancel.Token);
        _cancel = null;
    }

    protected override void OnCreate() => group.Alpha = 0;
}
