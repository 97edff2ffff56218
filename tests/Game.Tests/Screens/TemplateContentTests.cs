using Anvil;
using SdkAdapter;
using Tilewren.Preview;
using WrynFramework;

namespace Tilewren.Tests.Screens;

public sealed class TemplateContentTests
{
    [Fact]
    public void Every_template_names_only_what_there_is()
    {
        using var stage = new Stage();
        SourceContent.Open(stage);
        Assert.Equal([], SourceContent.Check(stage, SourceContent.Templates));
    }

    /// <summary>The banner lies above all screens. Those that need its place say which part of them keeps clear of it.</summary>
    [Fact]
    public void Nothing_that_can_be_pressed_lies_below_the_banner()
    {
        const float BannerHeight = 200;
        using var stage = new Stage();
        SourceContent.Open(stage);
        // They are only measured.
        stage.Root.Active = false;
        var covered = new List<string>();
        foreach (var screen in SourceContent.Templates.Select(name => stage.Assets.Template(name).Clone(stage.Root)))
        {
            if (screen.Get<AbstractPanel>() is not { } panel || panel is AdBannerPanel) continue;
            if (panel.safeArea is { Rect: var area }) area.OffsetMin = new(0, BannerHeight);
            covered.AddRange(screen.GetBelow<Button>(includeInactive: true).Select(button => button.Node)
                .Where(button => button.ToWorld(button.Rect.Min).Y < BannerHeight - Stage.Size.Y / 2).Select(button => button.Path));
        }
        Assert.Equal([], covered);
    }
}
