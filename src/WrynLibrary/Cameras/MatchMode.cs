/*
 * Selects which screen side decides the size that CameraSizeAdjuster computes.
 */
namespace WrynFramework;

public enum MatchMode { Width, Height }
