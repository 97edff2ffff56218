using GameScripts.Model;

namespace Tilewren.Rules;

/// <summary>A level ready to be packed, and how often each kind of player wins its first colouring.</summary>
public sealed record DealtLevel(LevelInfo Info, float SimpleWins, float CarefulWins);
