namespace Tilewren.Rules;

/// <summary>What keeps a tile in its place. Left and Right together block it; one of them alone doesn't.</summary>
[Flags]
public enum MahjongLocalState
{
    None = 0,
    Top = 1,
    Left = 2,
    Right = 4,
}
