namespace MainGame;

/// <summary>The booster in a row, for templates that give the quick machine a look of its own.</summary>
public sealed class SucceedSlotBtn_PropItem_B : SucceedSlotBtn_PropItem;
