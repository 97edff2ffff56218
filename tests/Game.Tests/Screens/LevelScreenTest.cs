using Anvil;
using GameScripts.App;
using GameScripts.Core.Enums;
using MainGame;
using MainGame.Manager;
using Tilewren.Testing;
using WrynFramework;

namespace Tilewren.Tests.Screens;

/// <summary>The whole game, opened at a level and played with taps.</summary>
public abstract class LevelScreenTest : IDisposable
{
    readonly string _folder = Directory.CreateTempSubdirectory("tilewren").FullName;

    protected Player Player { get; private set; } = null!;
    protected static GamePanel Panel => UIMgr.S.FindPanel<GamePanel>()!;
    protected static GameBoard Board => Panel.GameBoard;

    /// <summary>Starts the game of a player who comes to this level.</summary>
    protected void Open(int level, int guide = 0)
    {
        Player = new(TilewrenGame.Open, _folder, seed: 1, "en");
        Player.Until("GamePanel", 10);
        if (level == 1 && guide == 1) { Playing(); return; }
        (SaveData.GameLevel, SaveData.GuideLevel, SaveData.GuideFull) = (level, guide, true);
        LevelMgr.S.CleanLevelCache();
        LevelMgr.S.Init();
        EnumEventSystem.S.Send(GameEvent.DebugChangeLevel);
        Player.Wait(1);
        Playing();
    }

    protected void Playing() => Player.Until(() => Panel.gameState == GameState.Gaming, 8);

    protected void Tap(MahjongItem item) => Player.Tap(item.Node.ToWorld(item.Node.Rect.Center));

    /// <summary>Taps a tile that makes a pair, with one in the tray or with a second one. Answers whether there was any.</summary>
    protected bool TapPair()
    {
        var free = Board.Items.Where(item => item.Touchable && !item.IsInactiveOnBoard()).ToList();
        var icons = Board.Board.Holder.Items.Select(tile => tile.IconId).ToHashSet();
        var next = free.Find(item => icons.Contains(item.IconId)) ?? free.Find(item => free.Count(other => other.IconId == item.IconId) > 1);
        if (next is null) return false;
        Tap(next);
        return true;
    }

    /// <summary>Plays to the end, with a shuffle wherever no pair is free.</summary>
    protected void PlayToTheEnd()
    {
        for (var i = 0; i < 400 && Panel.gameState == GameState.Gaming; i++)
        {
            if (TapPair()) continue;
            Player.Wait(1);
            if (Panel.gameState != GameState.Gaming || Board.Board.MergeCount > 0) continue;
            Board.Shuffle();
            FinishShuffle();
        }
    }

    /// <summary>Fills the tray with tiles that don't match.</summary>
    protected void Lose()
    {
        for (var i = 0; i < 60 && Panel.gameState != GameState.Finished; i++)
        {
            var icons = Board.Board.Holder.Items.Select(tile => tile.IconId).ToHashSet();
            var next = Board.Items.FirstOrDefault(item => item.Touchable && !item.IsInactiveOnBoard() && !icons.Contains(item.IconId));
            if (next is not null && Panel.gameState == GameState.Gaming) Tap(next);
            Player.Wait(0.5);
        }
        Player.Until("GameFailedPanel", 3);
        Player.Wait(0.5);
    }

    /// <summary>The search runs on other threads, which don't heed the test's clock.</summary>
    protected void FinishShuffle()
    {
        Board.ShuffleSearching.Wait();
        Player.Until(() => Board.IsCanShuffle(), 5);
    }

    /// <summary>The events reported so far.</summary>
    protected string[] Events => File.ReadAllLines(SdkAdapter.EventLog.FilePath);

    public void Dispose()
    {
        Player.Dispose();
        PlayerFolder.Close();
        Directory.Delete(_folder, recursive: true);
        GC.SuppressFinalize(this);
    }
}
