/*
 * Lets the debug window take snapshots without knowing how they are made.
 */
namespace SdkAdapter.AdDebugViewer;

public interface IAdDebugSnapshotProvider
{
    AdDebugSnapshot Capture();
}
