namespace MainGame;

/// <summary>How the tray looks: the part of its template of that name is shown.</summary>
public enum HolderStyle
{
    Normal = 0,
    New = 1,
}
