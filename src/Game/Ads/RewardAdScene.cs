namespace MainGame.Manager;

/// <summary>What the player gets for watching an advertisement. The reports know the occasions by their numbers.</summary>
public enum RewardAdScene { Default, Undo, Shuffle, Hint, Revive, MultiReward, FlyingItem, Extra, DailySign, Winstreak, Slot }
