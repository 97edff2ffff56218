namespace Tilewren.Rules;

/// <summary>Whether a tile hides its face until it is taken. The numbers stand in saved boards.</summary>
public enum UnknownCardState
{
    None = 0,
    Hidden = 1,
    Revealed = 2,
}
