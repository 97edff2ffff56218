namespace Anvil;

/// <summary>
/// The time, read once a frame. Game time scales and stands still at scale 0; real time goes on.
/// Any thread may read it.
/// </summary>
public sealed class Clock
{
    /// <summary>The longest step that game time takes in one frame: after a hitch the game goes on where it was.</summary>
    public const double LongestStep = 1 / 3.0;

    double _time, _realTime;

    public double Time => Volatile.Read(ref _time);
    public double RealTime => Volatile.Read(ref _realTime);
    public float Delta { get; private set; }
    public float RealDelta { get; private set; }
    public long Frame { get; private set; }

    /// <summary>How fast game time goes: 1 is normal, 0 stands still.</summary>
    public float Scale { get; set; } = 1;

    internal void Advance(double seconds)
    {
        var step = Math.Min(seconds, LongestStep) * Scale;
        Volatile.Write(ref _time, _time + step);
        Volatile.Write(ref _realTime, _realTime + seconds);
        (Delta, RealDelta) = ((float)step, (float)seconds);
        Frame++;
    }
}
