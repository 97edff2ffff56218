namespace WrynFramework;

/// <summary>Leaves a loader to itself.</summary>
public sealed class DefaultLoaderStrategy : IResLoaderStrategy;
