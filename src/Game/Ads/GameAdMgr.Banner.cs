using WrynFramework;

namespace MainGame.Manager;

// The strip at the edge of the screen.
public sealed partial class GameAdMgr
{
    /// <summary>After so many won levels it comes.</summary>
    const int LevelsWithoutBanner = 4;
    const float BannerHeight = 200;

    /// <summary>The game wants a banner. Screens leave it room as soon as there is one.</summary>
    public bool bannerShowing { get; private set; }
    /// <summary>It is at the top of the screen.</summary>
    public bool topBanner;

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
        UIMgr.S.covered = default;
    }

    void DoShowBanner()
    {
        AdsMgr.S.ShowBanner(Define.BannerScene);
        if (!AdsMgr.S.bannerShowing) return;
        UIMgr.S.covered = topBanner ? (BannerHeight, 0) : (0, BannerHeight);
        EnumEventSystem.S.Send(EventID.OnBannerChange);
    }
}
