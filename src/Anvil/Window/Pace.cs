using static SDL.SDL3;

namespace Anvil;

/// <summary>
/// When frames are due: in the display's own rhythm, or every second, third … time of it, so that no more than 90 come in a
/// second. While nothing changes to the eye the game takes fewer steps, and is there at once when the player does something.
/// </summary>
sealed class Pace
{
    const double MostFrames = 90;
    const ulong Second = 1_000_000_000, IdleStep = Second / 20, Settling = Second / 4;

    /// <summary>After so many early frames we know that the display doesn't make us wait.</summary>
    const int Proof = 20;

    ulong _frame = Second / 60, _last = SDL_GetTicksNS(), _changed;
    int _early;

    /// <summary>How often the display shows each of our pictures.</summary>
    public static int Divisor(double refreshRate) => Math.Max(1, (int)Math.Ceiling(refreshRate / MostFrames - 0.02));

    public void SetRefreshRate(double rate) => (_frame, _early) = ((ulong)((double)Second * Divisor(rate) / rate), 0);

    /// <summary>A step begins. Gives the seconds since the last one.</summary>
    public double Step()
    {
        var now = SDL_GetTicksNS();
        var passed = now - _last;
        if (_early < Proof) _early = passed < _frame * 9 / 10 ? _early + 1 : 0;
        _last = now;
        return passed / (double)Second;
    }

    /// <summary>This step has changed the picture.</summary>
    public void Changed() => _changed = _last;

    /// <summary>The milliseconds for which only the player can make it worth while to go on.</summary>
    public int IdleTime => _last - _changed > Settling ? (int)(Left(IdleStep) / 1_000_000) + 1 : 0;

    /// <summary>Waits until the next frame may begin. Where the display waits for itself we only keep it from being overrun.</summary>
    public void WaitForFrame() => SDL_DelayNS(Left(_early < Proof ? _frame * 8 / 10 : _frame));

    ulong Left(ulong span)
    {
        var (now, due) = (SDL_GetTicksNS(), _last + span);
        return now < due ? due - now : 0;
    }
}
