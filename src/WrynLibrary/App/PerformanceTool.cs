/*
 * Gathers frame rate, draw calls and memory use into a text and shows it in a label of its own.
 * RefreshUI takes each call for one frame, so the rate is right only if it is called once a frame.
 * The label is built on the first enabling and afterwards only switched on and off. The text is
 * kept apart from it, so that a new label can start with the latest one.
 */
using System.Numerics;
using System.Text;
using Anvil;
using SkiaSharp;

/// <summary>Shows in the upper left corner how fast the game is drawn, and what of. Who wants it live refreshes it once a frame.</summary>
public sealed class PerformanceTool : Component
{
    const int Window = 30;
    const float SlowFps = 20;
    const int ManyDrawCalls = 100;

    readonly StringBuilder _sb = new(500);
    Label? _label;
    int count;
    float deltaTime, _lastFps;
    int _lastDc;

    public string statsText { get; private set; } = "";

    public void RefreshUI()
    {
        count++;
        deltaTime += Stage.Current.Clock.RealDelta;
        if (count % Window == 0)
        {
            // The rate is an average: if the first 30 calls take 0.5 s in all, it is 30 / 0.5 =
            // 60. When no time has passed, the last rate stays, which avoids a division by zero.
            if (deltaTime > 0) _lastFps = Window / deltaTime;
            (count, deltaTime) = (1, 0);
        }
        // A frame with nothing visible keeps the last count.
        if (Stage.Current.DrawList.Visible.Count() is > 0 and var drawn) _lastDc = drawn;

        _sb.Clear();
        // Until the first window is full the rate is 0, so it shows in red.
        _sb.AppendLine(Line("FPS", _lastFps, _lastFps < SlowFps));
        _sb.AppendLine(Line("Draw Calls", _lastDc, _lastDc > ManyDrawCalls));
        // Whatever is drawn is a rectangle for the screen.
        _sb.AppendLine($"Vertices: {4 * _lastDc}");
        _sb.AppendLine($"Triangles: {2 * _lastDc}");
        // Shifting by 20 bits turns bytes into whole mebibytes: 268435456 becomes 256.
        _sb.AppendLine($"GC Memory: {GC.GetGCMemoryInfo().TotalCommittedBytes >> 20} MB");
        _sb.AppendLine($"System Memory: {Environment.WorkingSet >> 20} MB");
        statsText = $"{_sb}";
        _label?.Text = statsText;
    }

    protected override void OnEnable()
    {
        // Building again would leave a second canvas below the node.
        if (_label is not null)
        {
            _label.Node.Active = true;
            return;
        }
        var node = new Node("PerformanceTool", Node);
        (node.Rect.AnchorMin, node.Rect.AnchorMax, node.Rect.Pivot) = (new(0, 1), new(0, 1), new(0, 1));
        (node.Rect.AnchoredPosition, node.Rect.Size) = (new(10, -30), new(340, 180));
        node.Add(new Canvas { OwnOrder = true, Order = short.MaxValue });
        node.Add(new Image { Picture = Plain(node.Rect.Size) });
        _label = new Node("text", node).Add(new Label { FontSize = 26, Weight = 400, Color = new(0, 1, 0), Align = TextAlign.Start, VerticalAlign = TextAlign.Start });
        _label.Node.Rect.Stretch();
        _label.Text = statsText;
    }

    protected override void OnDisable() => _label?.Node.Active = false;

    static string Line(string name, float value, bool alarming)
    {
        // The invariant culture keeps a point as the decimal sign: 59.94 shows as 59.9 everywhere.
        var number = FormattableString.Invariant($"{value:F1}");
        return alarming ? $"{name}: <color=#FF0000>{number}</color>" : $"{name}: {number}";
    }

    static Picture Plain(Vector2 size)
    {
        using var recorder = new SKPictureRecorder();
        using var paint = new SKPaint { Color = new(0x30, 0x30, 0x50) };
        recorder.BeginRecording(new(0, 0, size.X, size.Y)).DrawRect(0, 0, size.X, size.Y, paint);
        return new("plain", recorder.EndRecording());
    }
}
