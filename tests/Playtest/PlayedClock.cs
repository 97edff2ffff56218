using Tilewren.Testing;

namespace Tilewren.Playtest;

/// <summary>The device's clock as a player sees it: it goes on with what is played, and can be set forward.</summary>
public sealed class PlayedClock(Func<Player?> player) : TimeProvider
{
    readonly DateTimeOffset _start = DateTimeOffset.UtcNow;
    TimeSpan _ahead;

    public override DateTimeOffset GetUtcNow() => _start + _ahead + (player()?.Played ?? default);

    public void GoOn(TimeSpan time) => _ahead += time;
}
