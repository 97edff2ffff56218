namespace MainGame;

/// <summary>A plain tray, without lines and lights.</summary>
public sealed class NormalTileHolder : BaseTileHolder;
