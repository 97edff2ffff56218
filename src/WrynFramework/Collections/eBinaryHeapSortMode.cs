namespace WrynFramework;

/// <summary>Which score is on top.</summary>
public enum eBinaryHeapSortMode { kMin, kMax }
