/*
 * Names the states of a unit; the window indexes an array of five counters by them, so a sixth
 * state needs a longer array.
 */
namespace SdkAdapter.AdDebugViewer;

public enum AdDebugStatus { NotInitialized, Initialized, Loading, Ready, Failed }
