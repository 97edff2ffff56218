namespace WrynFramework;

/// <summary>A dialog that waits for its turn.</summary>
sealed record OpenDialogCommand(int uiId, bool showAnim, Action<AbstractPanel>? openAction, object[] args);
