namespace Tilewren.Rules;

public enum CollectOutcome
{
    /// <summary>The tile goes back to its place.</summary>
    Refused,
    /// <summary>The tile only turns up; a second tap takes it.</summary>
    Opened,
    Taken,
    /// <summary>The holder is full and nothing can free it: the level is lost.</summary>
    Failed,
}
