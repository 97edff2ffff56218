namespace WrynFramework;

public enum DialogShowType
{
    /// <summary>One after the other.</summary>
    Normal,
    /// <summary>At once, beside those that wait.</summary>
    ShowNew,
}
