using static WrynFramework.FacebookShareHelper;

namespace WrynFramework.Tests;

public sealed class ShareTests : PlayerTest
{
    sealed class Apps(params string[] installed) : IShareApps
    {
        public List<ShareIntent> Started { get; } = [];
        public bool IsInstalled(string packageName) => installed.Contains(packageName);
        public void Start(ShareIntent intent) => Started.Add(intent);
    }

    readonly IShareApps m_Desktop = ShareApps.Current;
    readonly List<string> m_Results = [];

    void Hear(ShareResult result) => m_Results.Add($"{result}");
    void Hear(InstagramShareResult result) => m_Results.Add($"{result}");

    public override void Dispose()
    {
        ShareApps.Current = m_Desktop;
        base.Dispose();
    }

    [Fact]
    public void AShareEndsOnceWhenThePlayerIsBack()
    {
        var apps = new Apps("com.instagram.lite.android");
        ShareApps.Current = apps;
        ShareLinkToFacebook("link", "quote", "#tag", Hear);
        Assert.Equal(("com.facebook.katana", "quote\n#tag\nlink"), (apps.Started[0].Package, apps.Started[0].Text));
        OnShareResultFromCallback("somebody else's|success");
        OnShareResultFromCallback("a|b|c");
        Assert.Empty(m_Results);
        for (var i = 0; i < 2; i++)
        {
            Stage.SetPaused(true);
            Stage.SetPaused(false);
        }
        InstagramStoriesHelper.ShareToInstagram("hello", Hear);
        Stage.SetPaused(true);
        Assert.Equal(["Success"], m_Results);
        Stage.SetPaused(false);
        Assert.Equal(["Success", "Success"], m_Results);
    }

    [Fact]
    public void WithoutTheAppThePlayerComesToItsWebSite()
    {
        var apps = new Apps();
        ShareApps.Current = apps;
        InstagramStoriesHelper.ShareToInstagram("hello", Hear);
        Assert.Equal("ACTION_VIEW", apps.Started.Single().Action);
    }

    [Fact]
    public void WhatCantBeSharedFailsAtOnce()
    {
        ShareLinkToFacebook("link", "", "", Hear);
        SharePhotoToFacebook("no such file", "", Hear);
        InstagramStoriesHelper.ShareToInstagram("hello", Hear);
        InstagramStoriesHelper.ShareImageToInstagramFeed("no such file", "", Hear);
        Assert.Equal(["Failed", "Failed", "Failed", "Failed"], m_Results);
    }
}
