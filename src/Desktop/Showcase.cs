/*
 * Builds a demonstration scene on the current stage: pictures, outlined text in several scripts,
 * tiles, an endless movement and a button with sound. Open does the work through Tile, which puts
 * a face on a tile picture, and Show, which makes each picture node. The asset reader has to be
 * set before the first Show, since Show loads its picture at once.
 */
using System.Numerics;
using Anvil;
using WrynFramework;

namespace Tilewren.Desktop;

/// <summary>A small scene that shows what the engine does.</summary>
public static class Showcase
{
    static readonly Color Ink = Color.Parse("#FFF8E8");

    public static void Open()
    {
        var stage = Stage.Current;
        stage.Assets.Read = PackagedContent.Read;
        Show("Landscape", "scenes/dawn", stage.Root, Vector2.Zero).Rect.Stretch();
        Show("Logo", "scenes/logo_word", stage.Root, new(0, 720));

        string[] greetings = ["Good morning", "Доброе утро", "صباح الخير", "おはようございます", "좋은 아침이에요"];
        for (var i = 0; i < greetings.Length; i++)
        {
            // Each line stands 84 below the one before, so the five run from 480 down to 144.
            var node = new Node($"Greeting {i + 1}", stage.Root) { LocalPosition = new(0, 480 - i * 84, 0) };
            node.Rect.Size = new(900, 80);
            node.Add(new Label { Text = greetings[i], FontSize = 56, Color = Ink, OutlineWidth = 5, OutlineColor = Color.Parse("#3E4A44") });
        }

        Tile("Left", 1101, new(-260, -200));
        Tile("Right", 1101, new(260, -200));
        var shown = 1105;
        var tile = Tile("Wanderer", shown, new(0, -260));
        // Swings between -260 and -140 without end, 1.2 seconds each way.
        tile.MoveLocalTo(new(0, -140, 0), 1.2f).Ease(Ease.InOutSine).Repeat(-1, yoyo: true);

        var button = Show("Button", "ui/btn_round", stage.Root, new(0, -640));
        Show("Icon", "ui/ic_play", button, new(0, 8));
        var sound = button.Add<SoundSource>();
        button.Add<Button>().Clicked += () =>
        {
            sound.PlayOneShot(stage.Assets.Sound("button"));
            // The face is the first child because Tile adds nothing else to the tile node.
            var face = tile.Children[0];
            // Starts at 1105, goes on to 1106 and 1107, then wraps to 1101.
            shown = shown == 1107 ? 1101 : shown + 1;
            face.Get<Image>()!.Picture = stage.Assets.Picture($"faces/{shown}");
            // Ends a punch still under way before the next begins, so that quick clicks don't
            // build on a half-scaled face.
            stage.Tweens.Kill(face, complete: true);
            face.PunchScale(new(0.25f), 0.5f);
        };
    }

    static Node Tile(string name, int face, Vector2 place)
    {
        var tile = Show(name, "tile/mahjong1_blue", Stage.Current.Root, place);
        Show("Face", $"faces/{face}", tile, new(-11, 14));
        return tile;
    }

    static Node Show(string name, string picture, Node parent, Vector2 place)
    {
        var node = new Node(name, parent) { LocalPosition = new(place, 0) };
        node.Add(new Image { Picture = Stage.Current.Assets.Picture(picture) }).SetNativeSize();
        return node;
    }
}
