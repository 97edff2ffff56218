/*
 * Callbacks that return nothing; contravariance lets a base-type handler serve derived arguments.
 */
namespace WrynFramework;

public delegate void Run();
public delegate void Run<in T>(T value);
public delegate void Run<in T, in K>(T first, K second);
