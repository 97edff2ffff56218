namespace GameScripts.Enums;

/// <summary>What a player can be given: a booster, or a reward of another kind.</summary>
public enum RewardType { Default, Undo, Shuffle, Hint, Revive, MultiReward, FlyingItem, Extra }
