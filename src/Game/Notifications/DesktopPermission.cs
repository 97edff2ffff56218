namespace GameScripts.Helper;

/// <summary>Desktops let every program notify, and don't ask.</summary>
public sealed class DesktopPermission : INotificationPermission
{
    public bool Granted => true;
    public bool AsksAtRunTime => false;
    public bool ShouldExplain => false;
    public void Request(string permission, Action<bool> answer) => answer(true);
    public void OpenSettings(bool guide) { }
}
