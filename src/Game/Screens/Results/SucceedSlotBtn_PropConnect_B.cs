namespace MainGame;

/// <summary>The row, for templates that give the quick machine a look of its own.</summary>
public sealed class SucceedSlotBtn_PropConnect_B : SucceedSlotBtn_PropConnect;
