namespace Tilewren.Sound;

/// <summary>A small warm room: eight delays that feed each other and lose their highs first.</summary>
sealed class Room
{
    static readonly double[] DelaySeconds = [0.0297, 0.0331, 0.0371, 0.0411, 0.0437, 0.0479, 0.0521, 0.0557];
    const double Damping = 0.35;

    readonly double[][] _lines;
    readonly int[] _at = new int[DelaySeconds.Length];
    readonly double[] _fall;
    readonly double[] _soft = new double[DelaySeconds.Length];

    public Room(double seconds, int rate)
    {
        _lines = [.. DelaySeconds.Select(delay => new double[(int)(delay * rate)])];
        _fall = [.. DelaySeconds.Select(delay => Math.Pow(10, -3 * delay / seconds))];
    }

    /// <summary>What the room answers to one frame.</summary>
    public (double Left, double Right) Answer(double left, double right)
    {
        Span<double> heard = stackalloc double[DelaySeconds.Length];
        var sum = 0.0;
        for (var i = 0; i < heard.Length; i++)
        {
            _soft[i] += (_lines[i][_at[i]] - _soft[i]) * (1 - Damping);
            heard[i] = _soft[i] * _fall[i];
            sum += heard[i];
        }

        // Each line hears all others: a reflection that keeps the energy and mixes the echoes.
        var shared = sum * 2 / heard.Length;
        for (var i = 0; i < heard.Length; i++)
        {
            _lines[i][_at[i]] = heard[i] - shared + (i % 2 == 0 ? left : right);
            _at[i] = (_at[i] + 1) % _lines[i].Length;
        }

        return (heard[0] - heard[2] + heard[4] - heard[6], heard[1] - heard[3] + heard[5] - heard[7]);
    }
}
