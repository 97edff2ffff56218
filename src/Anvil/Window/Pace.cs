using static SDL.SDL3;

namespace Anvil;

/// <summary>
/// When frames are due: in the display's own rhythm, or every second, third … time of it, so that no more than 90 come in a
/// second. While nothing moves, or only slowly, fewer will do; the game is there at once when the player does something.
/// </summary>
public sealed class Pace
{
    const double MostFrames = 90;
    const ulong Second = 1_000_000_000, Settling = Second / 4, SlowStep = Second / 30, StillStep = Second / 10;

    /// <summary>What moves so many units a second needs no more pictures.</summary>
    const float Slow = 60;

    /// <summary>After so many early frames we know that the display doesn't make us wait.</summary>
    const int Proof = 20;

    ulong _frame = Second / 60, _last = SDL_GetTicksNS(), _passed, _changed, _moved;
    int _early;

    /// <summary>How often the display shows each of our pictures.</summary>
    public static int Divisor(double refreshRate) => Math.Max(1, (int)Math.Ceiling(refreshRate / MostFrames - 0.02));

    public void SetRefreshRate(double rate) => (_frame, _early) = ((ulong)((double)Second * Divisor(rate) / rate), 0);

    /// <summary>A step begins. Gives the seconds since the last one.</summary>
    /// <param name="waited">It waited for its frame: else it tells nothing of the display.</param>
    public double Step(bool waited)
    {
        var now = SDL_GetTicksNS();
        _passed = now - _last;
        if (waited && _early < Proof) _early = _passed < _frame * 9 / 10 ? _early + 1 : 0;
        _last = now;
        return _passed / (double)Second;
    }

    /// <summary>The player ends a rest. Gives the seconds of it that lie before the frame that begins now; the next step leaves them out.</summary>
    public double EndRest()
    {
        var passed = SDL_GetTicksNS() - _last;
        if (passed < 2 * _frame) return 0;
        _last += passed - _frame;
        return (passed - _frame) / (double)Second;
    }

    /// <summary>This step has changed the picture.</summary>
    /// <param name="way">How far the fastest thing has gone.</param>
    public void Changed(float way)
    {
        _changed = _last;
        if (way > Slow * _passed / Second) _moved = _last;
    }

    /// <summary>The milliseconds for which only the player can make it worth while to go on.</summary>
    public int IdleTime => _last - _moved <= Settling ? 0 : (int)(Left(_last - _changed <= Second ? SlowStep : StillStep) / 1_000_000) + 1;

    /// <summary>Waits until the next frame may begin. Where the display waits for itself we only keep it from being overrun.</summary>
    public void WaitForFrame() => SDL_DelayNS(Left(_early < Proof ? _frame * 8 / 10 : _frame));

    ulong Left(ulong span)
    {
        var (now, due) = (SDL_GetTicksNS(), _last + span);
        return now < due ? due - now : 0;
    }
}
