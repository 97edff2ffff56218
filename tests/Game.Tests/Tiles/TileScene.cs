/*
 * Builds the stage that the tile tests share and takes it down after each one. The constructor
 * makes a Player, whose start action resets the singletons, opens the saves, registers templates,
 * fills the pool and sets up Layer, Tray and Flights. Deal then replaces Board with one for the
 * given faces and calls Make for each tile, which takes a node from the pool and starts its
 * entrance. Collecting, landing and merging on the Board are left to the tests.
 */
using System.Numerics;
using Anvil;
using GameScripts.Model;
using MainGame;
using Tilewren.Rules;
using Tilewren.Testing;
using WrynFramework;

namespace Tilewren.Tests.Tiles;

/// <summary>A stage with a few tiles, a tray and the layer on which tiles fly; the test is the board.</summary>
public abstract class TileScene : IDisposable
{
    protected const int FlightOrder = 500;

    protected readonly Player Player;
    protected GameCardHolder Tray = null!;
    protected Node Layer = null!, Flights = null!;
    protected Board Board = null!;

    protected TileScene()
    {
        // Player runs this action inside its own constructor and then steps one frame, so the
        // other fields are set when this line is done. The Player field isn't yet set while the
        // action runs, which is why it goes through Stage.Current.
        Player = new(() =>
        {
            Singletons.Reset();
            PlayerFolder.Open(Stage.Current.Host.DataFolder);
            Stage.Current.Assets.Read = PackagedContent.Read;
            Templates.Register(typeof(UIMgr).Assembly);
            Templates.Register(typeof(MahjongItem).Assembly);
            ResMgr.S.Init();
            SceneNodePoolMgr.S.AddPool(MahjongItem.Pool, Stage.Current.Assets.Template("MahjongItem"), 300, 0);
            GameData.S.Set_dragTestGroup(1);

            var root = Stage.Current.Root;
            Layer = new("layer", root);
            Layer.Add(new Canvas { OwnOrder = true, Order = 2, CatchesPointer = true });
            Tray = Stage.Current.Assets.Template("Tray").Clone(root).Get<GameCardHolder>()!;
            Tray.Node.LocalPosition = new(0, -700, 0);
            Flights = new("flights", root);
            Tray.ResetHolder(4);
            Tray.SetupAnimationRoot(Flights, Flights.Add(new Canvas { OwnOrder = true, Order = FlightOrder, CatchesPointer = true }));
        }, seed: 1);
    }

    protected static Stage Stage => Stage.Current;

    /// <summary>Deals tiles of these faces side by side with a gap between, so that all are free. A negative face lies face-down.</summary>
    protected MahjongItem[] Deal(params int[] faces)
    {
        // Steps of 3 leave room between neighbours, so none locks another. The sign of a face only
        // says how it lies; the group is its absolute value.
        var slots = faces.Select((face, i) => new LevelLayer { x = 0, y = 3 * i, group = Math.Abs(face), back = face < 0 }).ToList();
        Board = new([new(0, slots)]);
        // The row is centred on 0 with 250 between tiles: two stand at -125 and 125, three at
        // -250, 0 and 250.
        return [.. Board.Tiles.Select((tile, i) => Make(tile, new(250 * (i - (faces.Length - 1) / 2f), 200, 0)))];
    }

    protected MahjongItem Make(Tile tile, Vector3 place)
    {
        var node = SceneNodePoolMgr.S.Allocate(MahjongItem.Pool)!;
        node.SetParent(Layer, keepWorld: false);
        node.LocalPosition = place;
        node.Active = true;
        var item = node.Get<MahjongItem>()!;
        item.Init(tile, middle: 0, order: 2, scale: 0.8f, FlightOrder);
        item.InitPosition();
        // The entrance is only started here. Tests that need a tile at rest wait 0.5 s first.
        item.PlayEnterAnim(0);
        return item;
    }

    protected static Vector2 PlaceOf(MahjongItem item) => new(item.Node.Position.X, item.Node.Position.Y);

    public void Dispose()
    {
        Player.Dispose();
        PlayerFolder.Close();
        GC.SuppressFinalize(this);
    }
}
