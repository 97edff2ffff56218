namespace WrynFramework;

/// <summary>What happens to the letters of a translated text.</summary>
public enum TransTxtPostType { None, ToUpper, ToLower, Capital1st, Capital1stAny }
