/*
 * Plays a test dialog and two built-in panels on a Player that steps the stage and taps nodes by
 * their path. Each test instance builds its Player with Start, which opens the data folder, resets
 * the singletons and registers the templates before the resource manager is initialised.
 * SmallDialog takes its markup from the Template constant by way of an asset reader, while an
 * asset table written to disk lists its name. Dispose ends the Player before it closes the player
 * folder.
 */
using System.Text;
using Anvil;
using GameScripts.Helper;
using MainGame;
using Tilewren.Testing;
using WrynFramework;

namespace Tilewren.Tests.Screens;

[UIInfoConfig("SmallDialog")]
public sealed class SmallDialog : BaseDialogPanel
{
    [Bind("Content/+Close")] readonly MyButton Close = null!;

    protected override void OnPanelOpen(object[] args)
    {
        base.OnPanelOpen(args);
        Close.Clicked += CloseSelfPanel;
    }
}

public sealed class DialogTests : IDisposable
{
    const string Template = """
        <SmallDialog anchor="stretch" animRoot="Content">
          <Use template="Dialog" name="Content" size="940,1000" Title.text="Hello"/>
        </SmallDialog>
        """;

    readonly Player m_Player = new(Start, seed: 1);

    public void Dispose()
    {
        m_Player.Dispose();
        PlayerFolder.Close();
    }

    static void Start()
    {
        PlayerFolder.Open(Stage.Current.Host.DataFolder);
        Singletons.Reset();
        Templates.Register(typeof(UIMgr).Assembly);
        Templates.Register(typeof(BaseDialogPanel).Assembly);
        Templates.Register(typeof(SmallDialog).Assembly);
        // Only this one path is answered from the constant; the frame named "Dialog" and other
        // assets still come from the packaged content.
        Stage.Current.Assets.Read = static path => path == "ui/SmallDialog.xml" ? Encoding.UTF8.GetBytes(Template) : PackagedContent.Read(path);
        // Has to precede ResMgr.S.Init, so that the table is on disk when resources are
        // initialised.
        AddToTable("SmallDialog");
        ResMgr.S.Init();
    }

    /// <summary>As if the template had been downloaded.</summary>
    static void AddToTable(string template)
    {
        const string bundle = "tests/ui.pack";
        var pack = PathHelper.AssetBundleName2PersistPath(bundle);
        Directory.CreateDirectory(Path.GetDirectoryName(pack)!);
        // The entry is empty, since the markup itself is served by the reader set in Start.
        File.WriteAllBytes(pack, AssetPack.Write("ui", [($"{template}.xml", [])]));
        var package = new AssetDataPackage("tests", buildTime: 1);
        package.AddAssetData(new(template.ToLowerInvariant(), eResType.kABAsset, package.AddAssetBundleName(new(bundle, null, "", 0, 1))));
        File.WriteAllBytes(PathHelper.persistentDataPath4Res + AssetDataPackage.FileName, package.Write());
    }

    [Fact]
    public void A_dialog_dims_what_lies_below_and_closes_once_when_it_stands()
    {
        UIMgr.S.OpenDialogPanel<SmallDialog>();
        m_Player.Until("SmallDialog/Content/+Close", 1);
        m_Player.Tap("SmallDialog/Content/+Close");
        m_Player.Wait(0.6);
        var mask = m_Player.Shown("MaskPanel")!.Get<MaskPanel>()!;
        Assert.Equal(0.75f, mask.img.Color.A, 0.01f);
        // A lower index means that the mask is drawn before the dialog and so lies beneath it.
        Assert.True(mask.Node.Index < m_Player.Shown("SmallDialog")!.Index);

        m_Player.Tap("SmallDialog/Content/+Close");
        // The second tap meets a dialog that is already closing. The mask must be caught partway
        // through its fade, between 0.01 and 0.7.
        m_Player.Tap("SmallDialog/Content/+Close");
        Assert.InRange(mask.img.Color.A, 0.01f, 0.7f);
        m_Player.Gone("SmallDialog", 0.5);
        m_Player.Gone("MaskPanel", 0.1);
        Assert.False(UIMgr.S.IsHasDialogOpen());
    }

    [Fact]
    public void A_message_above_all_screens_is_seen_until_it_is_taken_back()
    {
        // The node has to exist and be inactive: a missing one gives null, which Assert.False
        // rejects too.
        PanelHelper.OpenEffectPanel(static panel => Assert.False(panel.Node.Find("+Message/content")?.Active));
        PanelHelper.OpenEffectPanel(static panel => panel.ShowMessage("Well done", 5));
        m_Player.Wait(1);
        m_Player.Text("EffectPanel/+Message", "Well done");
        PanelHelper.RemoveEffect();
        m_Player.Gone("EffectPanel/+Message");
    }

    [Fact]
    public void Waiting_keeps_the_player_from_what_lies_below_and_ends_by_itself()
    {
        UIMgr.S.OpenTopPanel<WaitingPanel>();
        FloatMessagePanel.ShowFloatMsg("This tile can't move because it is covered by others");
        m_Player.Until("WaitingPanel/Safe/+icon", 1);
        m_Player.Wait(0.5);
        Assert.True(Stage.Current.DrawList.HitTest(default)!.Node.IsBelow(m_Player.Shown("WaitingPanel")!));
        // With the 0.5 s before, the panel has been up for at least 9.5 s here and must go within
        // one more.
        m_Player.Wait(9);
        Assert.NotNull(m_Player.Shown("WaitingPanel"));
        m_Player.Gone("WaitingPanel", 1);
    }
}
