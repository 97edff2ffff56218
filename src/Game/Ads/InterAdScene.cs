namespace MainGame.Manager;

/// <summary>When a full-screen advertisement may come between two screens.</summary>
public enum InterAdScene { Default, PassLevel, HotStart, HomeEnter, GameRestart }
