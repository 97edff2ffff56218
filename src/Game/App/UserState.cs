namespace GameScripts.App;

/// <summary>Whether the player came with this version or had an earlier one.</summary>
public enum UserState { Old = 1, New = 2 }
