namespace Tilewren.Testing;

/// <summary>What the player expected to see isn't so.</summary>
public sealed class CheckFailed(string message) : Exception(message);
