namespace WrynFramework;

/// <summary>A part of a screen that reaches the game's models and services.</summary>
public interface IController
{
    PlayerArchitecture GetArchitecture();
}
