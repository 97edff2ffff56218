namespace MainGame;

/// <summary>What the pointer of a timing bar does.</summary>
public enum BarState { Idle, Moving, Sliding, Feedback, WaitingAd, Done }
