/*
 * Clones the templates onto a stage and inspects them without playing the game: the names they
 * refer to, the buttons near the lower edge and the pictures that are stretched. Each test gathers
 * the offenders and compares them with an empty list, so a failure names what is wrong and where.
 */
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
            // Templates without a panel are left out, and so is the banner's own panel.
            if (screen.Get<AbstractPanel>() is not { } panel || panel is AdBannerPanel) continue;
            // Lifts the lower edge of the safe area by the banner's height. Buttons that follow
            // this area move up with it, while those placed outside it stay and are caught below.
            if (panel.safeArea is { Rect: var area }) area.OffsetMin = new(0, BannerHeight);
            // Inactive buttons count too. World height is zero in the middle of the stage: if that
            // is 1920 high, its bottom is at -960 and a button must not begin below -760.
            covered.AddRange(screen.GetBelow<Button>(includeInactive: true).Select(button => button.Node)
                .Where(button => button.ToWorld(button.Rect.Min).Y < BannerHeight - Stage.Size.Y / 2).Select(button => button.Path));
        }
        Assert.Equal([], covered);
    }

    /// <summary>Landscapes are cut instead, and a glow may have any shape.</summary>
    [Fact]
    public void What_is_stretched_has_borders_that_keep_their_size()
    {
        using var stage = new Stage();
        SourceContent.Open(stage);
        stage.Root.Active = false;
        var images = SourceContent.Templates.SelectMany(name => stage.Assets.Template(name).Clone(stage.Root).GetBelow<Image>(includeInactive: true));
        Assert.Equal([], images.Where(IsDistorted).Select(image => $"{image.Node.Path}: {image.Picture!.Name} isn't in slices.json"));

        static bool IsDistorted(Image image)
        {
            if (image is not { KeepAspect: false, Picture: { } picture } || picture.Borders != default || picture.Name.StartsWith("art/scenes/") || picture.Name.StartsWith("art/fx/")) return false;
            // How far each axis is stretched; they may differ by a tenth. A picture of 100 by 100
            // shown at 210 by 200 gives 2.1 and 2 and passes, at 230 by 200 it gives 2.3 and 2 and
            // is reported.
            var stretch = image.Node.Rect.Size / picture.Size;
            return MathF.Max(stretch.X, stretch.Y) > 1.1f * MathF.Min(stretch.X, stretch.Y);
        }
    }
}
