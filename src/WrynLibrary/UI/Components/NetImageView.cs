using Anvil;

namespace WrynFramework;

/// <summary>Shows the picture at an address, once it is there; nothing when it can't be had.</summary>
public sealed class NetImageView : Component
{
    string m_Url = "";
    Action? m_ShowCallback;
    ResLoader? m_Res, m_PreRes;

    /// <summary>The node's own, when none is set.</summary>
    public Image image { get; set; } = null!;
    public string prefixKey { get; set; } = NetImageRes.PREFIX_KEY;
    /// <summary>Shows nothing until the new picture is there; else the old one stays so long.</summary>
    public bool hideWhenLoading { get; set; } = true;

    public string imageUrl
    {
        get => m_Url;
        set
        {
            if (m_Url == value) return;
            m_Url = value;
            if (IsRunning) RequestUpdateImage();
        }
    }

    public void RegisterShowCallback(Action callBack) => m_ShowCallback = callBack;

    public void RequestUpdateImage()
    {
        Release(ref m_PreRes);
        if (hideWhenLoading) Release(ref m_Res);
        (m_PreRes, m_Res) = (m_Res, null);
        if (m_PreRes is null) Show(null);
        if (m_Url.Length == 0) return;
        m_Res = ResLoader.Allocate("NetImageView");
        m_Res.Add2Load(prefixKey + m_Url, OnResLoadFinish);
        m_Res.LoadAsync();
    }

    protected override void OnCreate()
    {
        image ??= Node.GetOrAdd<Image>();
        RequestUpdateImage();
    }

    protected override void OnDestroy()
    {
        Release(ref m_PreRes);
        Release(ref m_Res);
    }

    void OnResLoadFinish(bool result, IRes res)
    {
        Show(res.asset as Picture);
        Release(ref m_PreRes);
        if (result) m_ShowCallback?.Invoke();
    }

    void Show(Picture? picture) => (image.Picture, image.Enabled) = (picture, picture is not null);

    static void Release(ref ResLoader? loader)
    {
        loader?.Recycle2Cache();
        loader = null;
    }
}
