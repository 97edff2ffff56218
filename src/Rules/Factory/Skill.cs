namespace Tilewren.Rules;

/// <summary>How a person plays.</summary>
/// <param name="Notices">The chance to notice a match at one look over the board.</param>
/// <param name="Slips">The chance that a tap takes a tile that was misread.</param>
/// <param name="Remembers">The chance that a face-down tile is still known after it was turned back.</param>
/// <param name="Heeds">The chance to see that with one place left in the tray a pair on the board doesn't help: its first tile loses.</param>
/// <param name="Depth">How many tiles are thought ahead when nothing matches.</param>
public sealed record Skill(float Notices, float Slips, float Remembers, float Heeds, int Depth)
{
    /// <summary>Taps what strikes the eye, and knows the tray from bad experience only.</summary>
    public static readonly Skill Hasty = new(0.75f, 0.02f, 0.3f, 0, 0);

    /// <summary>Looks twice when the tray is nearly full.</summary>
    public static readonly Skill Casual = new(0.85f, 0.012f, 0.45f, 0.8f, 0);

    /// <summary>Looks what a tile uncovers before taking it.</summary>
    public static readonly Skill Regular = new(0.9f, 0.008f, 0.6f, 0.97f, 1);

    public static readonly Skill Keen = new(0.97f, 0.003f, 0.9f, 1, 2);
}
