/*
 * Tells a callback how its share with Instagram ended.
 */
namespace WrynFramework;

public enum InstagramShareResult { Success, Failed, Cancelled }
