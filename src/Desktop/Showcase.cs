using System.Numerics;
using Anvil;

namespace Tilewren.Desktop;

/// <summary>A small scene that shows what the engine does.</summary>
public static class Showcase
{
    sealed class Turn : Component, IPointerClick
    {
        public void PointerClick(PointerEvent pointer) => Node.TurnBy(new(0, 0, 360), 0.6f).Ease(Ease.OutBack);
    }

    public static void Open()
    {
        var stage = Stage.Current;
        Show("Landscape", "scenes/dawn", stage.Root, Vector2.Zero, Stage.Size);

        var tile = Show("Tile", "tile/mahjong1_blue", stage.Root, new(0, 200), null);
        Show("Face", "faces/1101", tile, Vector2.Zero, null);
        tile.Scale = new(2);
        tile.MoveLocalTo(new(0, 300, 0), 1.2f).Ease(Ease.InOutSine).Repeat(-1, yoyo: true);

        var button = Show("Button", "ui/btn_round", stage.Root, new(0, -500), null);
        button.Get<Image>()!.CatchesPointer = true;
        button.Add<Turn>();
    }

    static Node Show(string name, string picture, Node parent, Vector2 place, Vector2? size)
    {
        var node = new Node(name, parent) { LocalPosition = new(place, 0) };
        var image = node.Add(new Image { Picture = Stage.Current.Assets.Picture(picture) });
        if (size is { } given) node.Rect.Size = given;
        else image.SetNativeSize();
        return node;
    }
}
