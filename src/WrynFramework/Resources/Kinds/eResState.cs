/*
 * Tracks a load: AbstractRes goes from waiting through loading to ready, or back to waiting on
 * failure.
 */
namespace WrynFramework;

public enum eResState : short { kWaiting, kLoading, kReady, kDisposing = 4 }
