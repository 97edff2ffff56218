namespace WrynFramework;

/// <summary>A service without state of the game.</summary>
public interface IUtility
{
    void OnInit();
}
