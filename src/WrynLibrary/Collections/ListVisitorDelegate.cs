/*
 * Receives the elements that a list's Accept passes on, one per call.
 */
namespace WrynFramework;

public delegate void ListVisitorDelegate<in T>(T data);
