/*
 * Loads packed content by way of ResLoader, the atlases and SpriteLoader, and checks the kind and
 * identity of what comes back. The constructor opens an empty player folder, resets the singletons
 * and gives the stage PackagedContent as its reader before ResMgr starts and a loader is
 * allocated. xUnit builds the class anew for each case, so this set-up runs before every one.
 */
using Anvil;
using WrynFramework;

namespace Tilewren.Tests.Data;

/// <summary>The content as the build packed it, under the names by which the game asks for it.</summary>
public sealed class PackagedContentTests : IDisposable
{
    readonly DirectoryInfo _folder = Directory.CreateTempSubdirectory("content");
    readonly Stage _stage = new();
    readonly ResLoader _loader;

    public PackagedContentTests()
    {
        PlayerFolder.Open(_folder.FullName);
        Singletons.Reset();
        _stage.Assets.Read = PackagedContent.Read;
        ResMgr.S.Init();
        _loader = ResLoader.Allocate("test");
    }

    public void Dispose()
    {
        _stage.Dispose();
        PlayerFolder.Close();
        // Deleted last, once the stage and the player folder have let go of it.
        _folder.Delete(recursive: true);
    }

    /// <summary>
    /// Names carry no file extension, and "RoundButton" shows that a short name works as well as
    /// the path. IsType wants exactly this type, not a derived one.
    /// </summary>
    [Theory]
    [InlineData("mahjong1_blue", typeof(Picture))]
    [InlineData("Resources/art/ui/tray", typeof(Picture))]
    [InlineData("button", typeof(SoundClip))]
    [InlineData("Resources/UI/RoundButton", typeof(Node))]
    [InlineData("RoundButton", typeof(Node))]
    [InlineData("Resources/Localization/English/strings", typeof(TextAsset))]
    [InlineData("Cards_Atlas", typeof(SpriteAtlas))]
    public void Every_kind_loads(string name, Type kind) => Assert.IsType(kind, _loader.LoadSync(name));

    [Theory]
    [InlineData("Cards_Atlas", 111)]
    [InlineData("CardsNew_Atlas", 102)]
    [InlineData("CardsSpecial_Atlas", 3)]
    public void Atlases_name_only_pictures_there_are(string name, int count)
    {
        var atlas = (SpriteAtlas)_loader.LoadSync(name)!;
        Assert.Equal(count, atlas.names.Count());
        // Looks up each name the atlas lists; one without a picture gives null and fails here.
        Assert.All(atlas.names, sprite => Assert.StartsWith("art/", atlas.GetSprite(sprite)!.Name));
    }

    [Fact]
    public void The_sprite_loader_keeps_what_it_found()
    {
        var sprite = SpriteLoader.S.GetSpriteByName("mahjong1_blue");
        Assert.NotNull(sprite);
        // Same compares the instance, so a second picture with equal content would fail.
        Assert.Same(sprite, SpriteLoader.S.GetSpriteByName("mahjong1_blue"));
        Assert.Null(SpriteLoader.S.GetSpriteByName(""));
        // The name exists but is an atlas, no picture, so the answer is null.
        Assert.Null(SpriteLoader.S.GetSpriteByName("Cards_Atlas"));
        var stretched = SpriteLoader.S.GetSpriteByName("mahjong1_blue", new(1, 2, 3, 4));
        Assert.Equal((new(1, 2, 3, 4), sprite.Size), (stretched!.Borders, stretched.Size));
        // Borders asked for once stay: the plain name now gives the picture with borders.
        Assert.Same(stretched, SpriteLoader.S.GetSpriteByName("mahjong1_blue"));
    }

    [Fact]
    public void A_picture_in_a_folder_comes_before_the_content()
    {
        using var surface = SkiaSharp.SKSurface.Create(new SkiaSharp.SKImageInfo(3, 2));
        using var image = surface.Snapshot();
        File.WriteAllBytes(Path.Combine(_folder.FullName, "mine.png"), image.Encode().ToArray());
        var folder = _folder.FullName + "/";
        // The size of 3 by 2 proves that the picture came from the file written above. The next
        // call finds no such file in the folder and falls back to the content.
        Assert.Equal(new(3, 2), SpriteLoader.S.GetSpriteCacheFirst("mine", folder)!.Size);
        Assert.NotNull(SpriteLoader.S.GetSpriteCacheFirst("mahjong1_blue", folder));
    }
}
