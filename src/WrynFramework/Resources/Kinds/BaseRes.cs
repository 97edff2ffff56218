namespace WrynFramework;

/// <summary>Content that was built with the game, as opposed to what is fetched while it runs.</summary>
public abstract class BaseRes : AbstractRes;
