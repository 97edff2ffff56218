using WrynFramework;

namespace MainGame.Manager;

// The strip at the edge of the screen.
public sealed partial class GameAdMgr
{
    /// <summary>After so many won levels it comes.</summary>
    const int LevelsWithoutBanner = 4;

    /// <summary>The game wants a banner: screens make room for it.</summary>
    public bool bannerShowing { get => UIMgr.S.bannerShowing; private set => UIMgr.S.bannerShowing = value; }
    /// <summary>It is at the top of the screen.</summary>
    public bool topBanner { get => UIMgr.S.topBanner; set => UIMgr.S.topBanner = value; }

    /// <summary>Shows it from now on; when it isn't there yet, as soon as it is.</summary>
    public void ShowBanner()
    {
        if (removeAd || AdsMgr.S.IsOff || AnalyseData.S.passLevelCount <= LevelsWithoutBanner) return;
        bannerShowing = true;
        DoShowBanner();
    }

    public void HideBanner()
    {
        AdsMgr.S.HideBanner();
        bannerShowing = false;
    }

    void DoShowBanner()
    {
        AdsMgr.S.ShowBanner(Define.BannerScene);
        if (AdsMgr.S.bannerShowing) EnumEventSystem.S.Send(EventID.OnBannerChange);
    }
}
