namespace Tilewren.Rules;

/// <summary>How the tile that a tutorial points at stands in the way of a hint.</summary>
public enum HintGuideType
{
    None = 0,
    /// <summary>Beside a hinted tile.</summary>
    Blocker = 1,
    /// <summary>On a hinted tile.</summary>
    Covered = 2,
}
