namespace GameEditorScripts;

/// <summary>What the list of the title menu holds: level files, or imported layouts.</summary>
public enum LevelSourceMode { Levels, Layers }
