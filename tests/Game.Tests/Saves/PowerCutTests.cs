/*
 * Plays levels while WriteHistory collects the save database as it stood after each committed
 * write, then reopens every collected state and compares neighbours. A price and what it bought
 * must change between the same two states, so that a cut between writes can't part them. Play
 * makes the changes and the first test counts them at the end, because a run in which nothing was
 * bought would otherwise pass. The game must be over before the states are read, since reading
 * resets the singletons and opens other folders. The last test kills a running game instead and
 * looks at the events it sent.
 */
using GameScripts.Core.Enums;
using GameScripts.Core.Utilities;
using GameScripts.Enums;
using GameScripts.Manager;
using GameScripts.Model;
using MainGame;
using Tilewren.Tests.Screens;
using WrynFramework;

namespace Tilewren.Tests.Saves;

/// <summary>The power may go before any single write. What is found then must have a price with what it bought, and a win with its totals.</summary>
public sealed class PowerCutTests : LevelScreenTest
{
    /// <summary>What the saves tell at one moment.</summary>
    sealed record Found(int Level, (int Wins, int Today, bool IsReportOwed) Totals, int Revives, int Shuffles, int ShufflesUsed, bool IsMagnetUsed, BoardCache? Board)
    {
        /// <summary>
        /// Reads through the singletons, so it tells of whichever folder is open: WriteHistory
        /// resets them and opens the copied state before each call.
        /// </summary>
        public static Found Now() => new(
            SaveData.GameLevel,
            (AnalyseData.S.passLevelCount, GameData.S.GetDailyClearRecord(TimeUtilities.GetTodayDate()), CPlayerPrefs.HasKey(Constants.KEY_USER_LEVEL_RESULT)),
            UserMgr.S.Revive,
            UserMgr.S.Shuffle,
            CPlayerPrefs.GetRecord<LevelCache>(Constants.KEY_USER_LEVEL_CACHE)?.shuffle ?? 0,
            GameData.S.flyingItemFirstFreeUsed,
            CPlayerPrefs.GetRecord<BoardCache>(Constants.KEY_BOARD_PLAYED_CACHE));

        /// <summary>The faces that are left, place by place.</summary>
        public int[] Faces => Board is null ? [] : [.. Board.items!.Values.SelectMany(layer => layer).Where(card => !card.merged).Select(card => card.id)];
        /// <summary>
        /// Without a board this is false, so a level that was just won doesn't count as lost.
        /// </summary>
        public bool IsLost => Board?.finished == true;
    }

    /// <summary>POWER_CUTS plays so many levels.</summary>
    [Fact]
    public void A_price_is_kept_with_what_it_buys_and_a_win_with_its_totals()
    {
        // Unset or not a number gives one level.
        var levels = int.TryParse(Environment.GetEnvironmentVariable("POWER_CUTS"), out var given) ? given : 1;
        Open(25);
        var history = new WriteHistory(Player.DataFolder);
        history.Follow();
        // States from the opening are left out, so that only what happens in play is compared.
        var first = history.Count;
        Player.FrameEnded += history.Follow;
        for (var level = 0; level < levels; level++) Play();
        End();

        var (wins, revives, shuffles, magnets) = (0, 0, 0, 0);
        var all = history.Read(Found.Now, from: first);
        // Pairs each state with the one after it: 5 states give 4 pairs.
        foreach (var (before, now) in all.Zip(all.Skip(1)))
        {
            // The level number, both totals, the owed report and the removal of the board must
            // arrive in one write. In all other pairs the totals stand still.
            if (now.Level != before.Level)
            {
                wins++;
                Assert.Equal((before.Totals.Wins + 1, before.Totals.Today + 1, true), now.Totals);
                Assert.Null(now.Board);
            }
            else Assert.Equal((before.Totals.Wins, before.Totals.Today), (now.Totals.Wins, now.Totals.Today));

            // The revive is paid in the same write that takes the loss back and empties the
            // holder. The other branch catches a loss taken back while the number of revives
            // stayed the same.
            if (now.Revives < before.Revives)
            {
                revives++;
                Assert.Equal((true, false), (before.IsLost, now.IsLost));
                Assert.Empty(now.Board!.holderItems!);
            }
            else Assert.False(before.IsLost && !now.IsLost, "revived for nothing");

            // Only a drop is a purchase; the shuffle that Play gives raises the number and is
            // passed over.
            if (now.Shuffles < before.Shuffles)
            {
                shuffles++;
                Assert.Equal(before.ShufflesUsed + 1, now.ShufflesUsed);
                Assert.NotEqual(before.Faces, now.Faces);
                // Sorted, the faces must be equal: a shuffle moves cards but neither adds nor
                // removes any.
                Assert.Equal(before.Faces.Order(), now.Faces.Order());
            }

            if (now.IsMagnetUsed != before.IsMagnetUsed)
            {
                magnets++;
                // The free magnet takes four cards, and its flag may not be saved without them.
                Assert.Equal(before.Faces.Length - 4, now.Faces.Length);
            }
        }
        // With POWER_CUTS at 7 this expects 7 wins, 5 revives, 7 shuffles and 1 magnet: revives
        // run out after five, and the magnet's flag turns only once.
        Assert.Equal((levels, Math.Min(levels, 5), levels, 1), (wins, revives, shuffles, magnets));
    }

    [Fact]
    public void A_first_start_is_done_with_all_its_steps_or_not_at_all()
    {
        Open(1, guide: 1);
        var history = new WriteHistory(Player.DataFolder);
        history.Follow();
        End();
        var starts = history.Read(() => (GameData.S.appVersion > 0, GameData.S.installTimeStamp > 0, GameData.S.zerkPoolTestGroup >= 0, CPlayerPrefs.HasKey("app_version_code"), UserMgr.S.Undo));
        // Distinct keeps the order of first appearance, so exactly two kinds of state may exist:
        // nothing done, then everything done. A half-finished start would add a third.
        Assert.Equal([(false, false, false, false, 0), (true, true, true, true, 3)], starts.Distinct());
    }

    void End()
    {
        // The player goes first, then its folder, because WriteHistory.Read opens its copies
        // through the same PlayerFolder.
        Player.Dispose();
        PlayerFolder.Close();
    }

    /// <summary>A shuffle, the free magnet, a loss that a revive takes back, and the win.</summary>
    void Play()
    {
        Playing();
        UserMgr.S.AddProp(RewardType.Shuffle, 1);
        Level.TapPair();
        // Only the first level gets here; later ones find the flag set and would wait for a magnet
        // in vain.
        if (!GameData.S.flyingItemFirstFreeUsed)
        {
            Player.Until("+FlyMagnet", 32);
            Player.Wait(1);
            Player.Tap("+FlyMagnet/+Root");
            Player.Wait(4);
        }
        Player.Tap("+Shuffle");
        Level.FinishShuffle();
        // Without a revive in hand the loss couldn't be taken back, so such a level is simply won.
        if (UserMgr.S.Revive > 0)
        {
            Level.Lose();
            Player.Tap("GameFailedPanel/Content/Content/+Column/+Revive");
            Playing();
        }
        Level.Win();
        Player.Until(() => UIMgr.S.FindPanel<SucceedPanel>() is not null, 10);
        UIMgr.S.ClosePanel<SucceedPanel>();
        // Starts the next level, for which the next round waits in Playing.
        EnumEventSystem.S.Send(GameEvent.PlayNext);
    }

    [Fact]
    public void A_win_is_reported_even_when_the_game_ends_with_it()
    {
        Open(2);
        Level.Win();
        Player.Until(() => SaveData.GameLevel == 3, 1);
        // The win is saved already but not yet reported, which is the moment the kill has to hit.
        Assert.DoesNotContain(Events, line => line.Contains("Game_Finish"));
        Player.Kill();
        Player.Until("HomePanel", 5);
        Player.Wait(2);
        Assert.Contains("\"Level\":2,", Assert.Single(Events, line => line.Contains("Game_Finish")));
        Assert.Single(Events, line => line.Contains("\"User_pass_level_1\""));
        // A second start must not send the report again, so the count stays at one.
        Player.Kill();
        Player.Until("HomePanel", 5);
        Player.Wait(2);
        Assert.Single(Events, line => line.Contains("Game_Finish"));
    }
}
