namespace Anvil;

/// <summary>Keeps its node out of the row around it.</summary>
public sealed class OutOfRow : Component;
