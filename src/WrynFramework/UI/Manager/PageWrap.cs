namespace WrynFramework;

/// <summary>A page that a panel has once, and those who wait for it.</summary>
sealed class PageWrap(int uiID)
{
    Action<AbstractPage>? m_Listeners;

    public int uiID { get; } = uiID;

    public AbstractPage? page
    {
        get;
        set
        {
            field = value;
            var listeners = m_Listeners;
            m_Listeners = null;
            if (value is not null) listeners?.Invoke(value);
        }
    }

    public void AddListener(Action<AbstractPage>? listener)
    {
        if (page is { } made) listener?.Invoke(made);
        else m_Listeners += listener;
    }
}
