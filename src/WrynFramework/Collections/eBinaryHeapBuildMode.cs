namespace WrynFramework;

/// <summary>Whether many elements are placed one by one, or appended and then put in order at once.</summary>
public enum eBinaryHeapBuildMode { kNLog = 1, kN = 2 }
