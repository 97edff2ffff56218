/*
 * Checks how XML templates become nodes, using a dictionary in place of the asset folder. A test
 * first puts its templates into _files, then asks the stage's assets for one by name, clones it
 * under the root and compares places, colours and references. Messages of the journal go into _log
 * whatever their level, so an empty log means that not even a warning was written. The static
 * constructor registers this assembly's components before the first template is read, which lets
 * Panel be used as an element.
 */
using System.Numerics;
using System.Text;

namespace Anvil.Tests;

public sealed class TemplateTests : IDisposable
{
    /// <summary>
    /// Offers a node, a list of components, a nullable number and an array, as properties and
    /// fields, for attributes to fill.
    /// </summary>
    public sealed class Panel : Component
    {
        public Node? Title { get; set; }
        public List<Image> Lamps { get; set; } = [];
        public int? HolderCapacity;
        public float[] Steps = [];
    }

    readonly Dictionary<string, string> _files = [];
    readonly List<string> _log = [];
    readonly Stage _stage = new();

    static TemplateTests() => Templates.Register(typeof(TemplateTests).Assembly);

    public TemplateTests()
    {
        // A path without an entry gives null, which is how a missing template is played.
        _stage.Assets.Read = path => _files.TryGetValue(path, out var text) ? Encoding.UTF8.GetBytes(text) : null;
        Journal.Written += Log;
    }

    public void Dispose()
    {
        Journal.Written -= Log;
        _stage.Dispose();
    }

    void Log(JournalLevel level, string text) => _log.Add(text);

    [Fact]
    public void Clones_of_a_template_have_their_own_parts_and_references()
    {
        _files["ui/Lamp.xml"] = """<Node size="40,40"><Image name="+light" size="20,20" color="#102030"/></Node>""";
        _files["ui/Home.xml"] = """
            <Panel title="head/Label" lamps="+a/+light;/+b/+light" holderCapacity="4" steps="1;2.5">
              <group alpha="0.5"/>
              <Node name="head" anchor="top-stretch" inset="20,0,30,0" size="0,90" pivot="0.5,1"><Node name="Label"/></Node>
              <Use template="Lamp" name="+a" at="5,6"/>
              <Use template="Lamp" name="+b" light.color="#FF0000" light.at="1,2"><Node name="more"/></Use>
            </Panel>
            """;
        var first = _stage.Assets.Template("Home").Clone(_stage.Root);
        var second = _stage.Assets.Template("Home").Clone(_stage.Root);
        Assert.Empty(_log);

        var panel = first.Get<Panel>()!;
        Assert.Same(first.Find("head/Label"), panel.Title);
        // The paths lead into the nodes that the two uses of Lamp have put in, with and without a
        // slash in front.
        Assert.Equal([first.Find("+a/+light")!.Get<Image>()!, first.Find("+b/+light")!.Get<Image>()!], panel.Lamps);
        Assert.Equal((4, 0.5f), (panel.HolderCapacity, first.Get<Group>()!.Alpha));
        Assert.Equal([1, 2.5f], panel.Steps);
        // The use's light.color reaches the +light node inside the used template and replaces the
        // colour written there.
        Assert.Equal(new(1, 0, 0), panel.Lamps[1].Color);
        Assert.Equal(new(1, 2), panel.Lamps[1].Node.Rect.AnchoredPosition);
        Assert.NotNull(first.Find("+b/more"));
        Assert.NotSame(panel.Lamps, second.Get<Panel>()!.Lamps);

        first.Rect.Size = new(1080, 1920);
        var head = first.Find("head")!.Rect;
        // The insets take 20 on the left and 30 on the right from 1080. The middle thus lies at
        // -5, and the pivot at the top edge puts the position at 960.
        Assert.Equal(new Vector2(1030, 90), head.Size);
        Assert.Equal(new Vector3(-5, 960, 0), head.Node.LocalPosition);
    }

    [Fact]
    public void Nodes_take_their_wide_places_in_a_wide_window_and_the_usual_ones_after_it()
    {
        _files["ui/Tray.xml"] = """<Node size="200,50"><Node name="lid" at="0,9" wide-at="0,19"/></Node>""";
        _files["ui/Level.xml"] = """
            <Node anchor="stretch">
              <Node name="board" anchor="stretch" inset="30,200,30,600" wide-inset="300,50,100,300"/>
              <Use template="Tray" name="tray" anchor="bottom" at="0,448" wide-at="-50,150" wide-scale="2"/>
              <Node name="score" anchor="top" at="0,-112" size="100,40" wide-anchor="top-left" wide-pivot="0,1" wide-at="10,-20"/>
              <Node name="menu" anchor="top-right" at="-90,-90"/>
            </Node>
            """;
        var level = _stage.Assets.Template("Level").Clone(_stage.Root);
        (Vector2 Place, Vector2 Size) Of(string path) => level.Find(path) is { } node ? (node.ToWorld(node.Rect.Center), node.Rect.Size * node.WorldScale) : default;
        (Vector2, Vector2)[] Places() => [Of("board"), Of("tray"), Of("tray/lid"), Of("score"), Of("menu")];
        void Open(int width, int height)
        {
            _stage.Host.WindowSize = new(width, height);
            // A step of no time takes over the new window size without moving anything else on.
            _stage.Step(0);
        }

        (Vector2, Vector2)[] column = [(new(0, 200), new(1020, 1120)), (new(0, -512), new(200, 50)), (new(0, -503), new(100)), (new(0, 848), new(100, 40)), (new(450, 870), new(100))];
        (Vector2, Vector2)[] wide = [(new(100, 125), new(3440, 1570)), (new(-50, -810), new(400, 100)), (new(-50, -772), new(200)), (new(-1860, 920), new(100, 40)), (new(1830, 870), new(100))];
        Assert.Equal(column, Places());
        Open(1920, 960);
        Assert.Equal(wide, Places());
        var later = _stage.Assets.Template("Tray").Clone(_stage.Root);
        // A clone made while the window is wide takes the wide place at once.
        Assert.Equal(19, later.Find("lid")!.LocalPosition.Y);

        _stage.Mirrored = true;
        // Mirroring turns the sign of X for nodes with a wide place; the menu stays.
        Assert.Equal([(new(-100, 125), new(3440, 1570)), (new(50, -810), new(400, 100)), (new(50, -772), new(200)), (new(1860, 920), new(100, 40)), wide[4]], Places());
        Open(1290, 1000);
        // At 1290 by 1000 the usual places are back, and mirroring leaves them alone.
        Assert.Equal(column, Places());
        Assert.Equal(9, later.Find("lid")!.LocalPosition.Y);
        Assert.Empty(_log);
    }

    [Fact]
    public void What_is_wrong_is_named_with_its_line_and_the_rest_stands()
    {
        _files["ui/Wrong.xml"] = """
            <Node>
              <Imagge name="a" picture="x"/>
              <Image name="b" colour="#FFFFFF"/>
              <Image name="c" size="10"/>
              <Image name="d" picture="ui/none"/>
              <Node name="e"><panel title="nobody"/></Node>
              <Use template="Wrong"/>
              <Node name="g" wide-inset="1,1,1,1"/>
              <Node name="h" wide-name="x"/>
              <Image name="f" color="#00FF00"/>
            </Node>
            """;
        var screen = _stage.Assets.Template("Wrong").Clone(_stage.Root);
        // The last element stands although there are faults in the lines before it.
        Assert.Equal(new(0, 1, 0), screen.Find("f")!.Get<Image>()!.Color);
        Assert.Contains(_log, line => line.StartsWith("ui/Wrong.xml:3:"));
        // A template without a file still gives a node, with an image that has a picture.
        Assert.NotNull(_stage.Assets.Template("Gone").Clone(_stage.Root).Get<Image>()!.Picture);

        var problems = Templates.Check(_stage.Assets, ["Wrong", "Gone"]);
        Assert.Equal([2, 3, 4, 5, 7, 8, 9, 6], problems.SkipLast(1).Select(p => int.Parse(p.Split(':')[1])));
        Assert.StartsWith("ui/Gone.xml", problems[^1]);
    }
}
