using Anvil;
using WrynFramework.Tests.Storage;

namespace WrynFramework.Tests.Records;

public sealed class DataClassHandlerTests : StorageTest
{
    public sealed class Notes : IDataClass
    {
        public string text = "";

        public override void InitWithDefaultData() => text = "new";
    }

    static DataClassHandler<Notes> Load()
    {
        var handler = new DataClassHandler<Notes>();
        handler.Load();
        return handler;
    }

    [Fact]
    public void A_record_is_kept_when_it_changed()
    {
        var handler = Load();
        Assert.Equal("new", handler.data!.text);
        handler.Save();
        handler.data.text = "unmarked";
        handler.Save();
        Assert.Equal("new", Load().data!.text);
        handler.data.SetDataDirty();
        handler.Save();
        Assert.False(handler.data.isDirty);
        Assert.Equal("unmarked", Load().data!.text);
    }

    [Fact]
    public void A_record_that_cannot_be_written_stays_changed()
    {
        var handler = Load();
        Directory.Delete(Path.Combine(Folder, "gamedata"), recursive: true);
        handler.Save();
        Assert.True(handler.data!.isDirty);
        Directory.CreateDirectory(Path.Combine(Folder, "gamedata"));
        handler.Save();
        Assert.Equal("new", Load().data!.text);
    }

    [Fact]
    public void A_damaged_record_is_set_aside()
    {
        Load().Save();
        var file = Assert.Single(Directory.GetFiles(Path.Combine(Folder, "gamedata")));
        File.WriteAllText(file, "half a rec");
        var handler = Load();
        handler.Save();
        Assert.Equal("new", handler.data!.text);
        Assert.Equal("half a rec", File.ReadAllText(Assert.Single(Directory.GetFiles(Path.Combine(Folder, "gamedata"), "*.damaged-*"))));
    }

    [Fact]
    public void Saves_by_itself_at_the_end_of_a_frame()
    {
        using var stage = new Stage();
        var handler = Load();
        handler.EnableAutoSave();
        handler.data!.text = "later";
        handler.data.SetDataDirty();
        stage.Step(0.1);
        stage.Step(0.1);
        Assert.Equal("later", Load().data!.text);
    }

    [Fact]
    public void Records_of_an_earlier_version_move_in()
    {
        var handler = Load();
        handler.Save(force: true);
        Directory.Move(Path.Combine(Folder, "gamedata"), Path.Combine(Folder, "cache"));
        handler.data!.text = "never saved";
        Assert.Equal("new", Load().data!.text);
    }
}
