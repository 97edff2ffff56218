/*
 * Reads level records and seed storage from JSON and checks what survives, mainly the order of
 * keys and the answers given for null maps.
 */
using GameScripts.Model;

namespace Tilewren.RulesTests;

public class LevelRecordTests
{
    [Fact]
    public void TheOrderOfGroupsAndLayersSurvivesARoundTrip()
    {
        // The keys 3, 0 and 2, 0 are unsorted on purpose: a map that sorts them would fail below.
        // The capital X shows that a name's case doesn't matter.
        const string text = """
            {"seeds":[{"seed":7,"groups":{"3":1,"0":2},"ids":[3,0],"dangerFactor":0.3}],
             "layers":{"2":[{"x":6,"y":4}],"0":[{"X":1,"y":2,"back":true}]}}
            """;
        var level = LevelJson.Read<LevelInfo>(LevelJson.Write(LevelJson.Read<LevelInfo>(text)!))!;

        Assert.Equal([3, 0], level.seeds![0].groups!.Keys);
        Assert.Equal([2, 0], level.layers!.Keys);
        Assert.Equal(0.3f, level.seeds[0].dangerFactor);
        Assert.True(level.layers[0] is [{ x: 1, y: 2, back: true }]);
        // The text says nothing of first, so true is its default.
        Assert.True(level.first);
        Assert.Equal(2, level.CountTiles());
    }

    [Fact]
    public void ASeedStorageWithoutMapsStillAnswers()
    {
        var storage = LevelJson.Read<LevelSeedStorage>("""{"group":"B","recent":null,"runtime":null}""")!;

        Assert.Null(storage.GetRuntime(4, createIfMissing: false));
        Assert.Empty(storage.runtime!);
        Assert.Equal(-1, storage.GetRuntime(4, createIfMissing: true)!.reduceIndex);
        // A list asked for under an empty name isn't stored, so what is added to it is gone at the
        // next call.
        storage.GetRecent("").Add("lost");
        storage.GetRecent("Normal").Add("kept");
        Assert.Equal(["Normal"], storage.recent!.Keys);
        Assert.Equal(["kept"], storage.GetRecent("Normal"));
    }
}
