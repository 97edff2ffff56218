namespace MainGame;

/// <summary>Answers that many screens ask for.</summary>
public static partial class GameUtility
{
    /// <summary>Which way tiles fly into the tray.</summary>
    public static int GetFlyGroup() => 2;
}
