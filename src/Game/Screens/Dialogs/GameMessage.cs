using System.Numerics;
using Anvil;

namespace MainGame;

/// <summary>A message that comes, stays and goes. A new one takes the place of the old.</summary>
public sealed class GameMessage : Component
{
    const float Padding = 30, MaxWidth = 930, MinHeight = 100, FadeDuration = 0.4f;

    public Group canvas = null!;
    /// <summary>The box, as large as its text needs.</summary>
    public Node content = null!;
    public Label message = null!;

    Sequence? _showing;

    public void ShowMessage(string msg, float duration)
    {
        if (_showing is not { Active: true }) canvas.Alpha = 0;
        StopCurrentMessage();

        message.Text = msg;
        message.Node.Rect.Width = MaxWidth - 2 * Padding;
        var size = message.PreferredSize + new Vector2(2 * Padding);
        content.Rect.Size = new(MathF.Min(size.X, MaxWidth), MathF.Max(size.Y, MinHeight));
        content.Active = true;
        _showing = new Sequence().Append(canvas.FadeTo(1, FadeDuration)).Wait(duration).Append(canvas.FadeTo(0, FadeDuration));
        _showing.Then(HideMessage);
    }

    /// <summary>The message stays as it is at the moment.</summary>
    public void StopCurrentMessage() => _showing?.Kill();

    public void HideMessage()
    {
        StopCurrentMessage();
        content.Active = false;
    }
}
