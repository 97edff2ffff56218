using GameEditorScripts;

namespace Tilewren.Rules;

/// <summary>A level ready to be played, and how often each kind of player wins its first colouring.</summary>
public sealed record DealtLevel(EditorLevelConfig Level, float SimpleWins, float CarefulWins);
