namespace SdkAdapter;

/// <summary>Whether the player lives where the law asks for consent to personal advertisements.</summary>
public enum ConsentGeography { Unknown, Gdpr, Other }
