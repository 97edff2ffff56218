/*
 * Names two ways to pick an ad: by priority or by platform share.
 */
namespace SdkAdapter;

public enum AdShowStrategy { Priority, PlatformRate }
