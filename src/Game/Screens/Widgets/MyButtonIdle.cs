using Anvil;

namespace MainGame;

/// <summary>A pulse that draws the eye, as long as its node is seen.</summary>
public sealed class MyButtonIdle : Component
{
    const float Duration = 0.7f, Low = 0.95f;

    /// <summary>The node's own scale.</summary>
    public float scale = 1;
    /// <summary>Leaves time to what still moves the node.</summary>
    public float delay;

    Sequence? seq;

    public void PlayIdle()
    {
        if (seq is { Active: true }) return;
        seq = new Sequence()
            .Append(Node.ScaleTo(scale * Low, Duration).Ease(Ease.InOutQuad))
            .Append(Node.ScaleTo(scale, Duration).Ease(Ease.InOutQuad));
        seq.Repeat(-1).After(delay);
    }

    public void Stop()
    {
        seq?.Kill();
        seq = null;
    }

    protected override void OnEnable() => PlayIdle();
    protected override void OnDisable() => Stop();
}
