/*
 * Keeps one game open and takes it through a level per seed. The test writes an answer to each
 * question into GameVersionMgr.S.Trials, then Play makes random moves until the saved level
 * changes. Before each move GoOn taps away what covers the board, until IsFree finds the tiles
 * within reach. The level and the player's belongings carry over from one seed to the next.
 */
using Anvil;
using GameScripts.Core.Enums;
using GameScripts.Manager;
using MainGame;
using MainGame.Manager;
using SkiaSharp;
using Tilewren.Testing;

namespace Tilewren.Tests.Screens;

/// <summary>
/// Plays level after level with all that is switched off for everybody, other variants each time, in a window that changes its
/// size meanwhile, and taps on through whatever comes between them. VARIANT_LEVELS=500 plays more, VARIANT_SEED begins at the level of a failure.
/// </summary>
public sealed class VariantTests : LevelScreenTest
{
    /// <summary>How many variants each question has.</summary>
    static readonly (string Question, int Variants)[] Questions =
    [
        ("IsDanmu", 1), ("IsAdReward", 1), ("IsCrunchTime", 1), ("IsCleanTray", 1), ("IsNewEncouragingLocation", 1), ("GetEncourageWordGroup", 3),
        ("GetPassWordTestGroup", 4), ("GetTestLevelHardGroup", 2), ("GetOpenGameEncourageGroup", 5), ("IsNewNoMatchPopPanel1", 1),
        ("IsNewNoMatchPopPanel2", 1), ("IsScoreV2", 1), ("GetScoreGourp", 1), ("IsExtraProp", 1), ("IsExtraGuide", 1), ("GetUnknownCardGroup", 2),
        ("GetStreakStarGroup", 2), ("GetHintAnimationGroup", 2), ("GetItemTipsGroup", 1), ("GetRevivePageGroup", 3), ("GetPassRewardGroup", 3),
        ("GetSlotGroup", 2), ("GetSucceedPanelGroup", 1), ("IsTestBoardSize", 1), ("IsNewHiddenMahjongAnim", 1), ("IsNewFlipEffect", 1),
        ("IsMahjongShakeTestGroup", 1), ("IsTrailingEffect", 1), ("GetMahjongSkinGroup", 4), ("GetBackgroundOrderTestGroup", 1),
    ];

    /// <summary>
    /// From upright to very wide: width over height runs from about 0.56 to 2.4.
    /// </summary>
    static readonly SKSizeI[] Windows = [new(720, 1280), new(1000, 900), new(1024, 768), new(1280, 800), new(1600, 900), new(3440, 1440)];

    /// <summary>
    /// A variable that is missing or no whole number counts as not set.
    /// </summary>
    static int Setting(string name, int otherwise) => int.TryParse(Environment.GetEnvironmentVariable(name), out var value) ? value : otherwise;

    [Fact]
    public void Whatever_is_switched_on_a_level_can_be_played_and_left()
    {
        Open(7);
        var first = Setting("VARIANT_SEED", 1);
        for (var seed = first; seed < first + Setting("VARIANT_LEVELS", 4); seed++)
        {
            // This one generator draws both the variants and the moves. A question with 3 variants
            // gets 0 to 3, where 0 leaves it off, and every fourth seed 1 to 3.
            var random = new Random(seed);
            // All at once every fourth time.
            foreach (var (question, variants) in Questions)
                GameVersionMgr.S.Trials[question] = seed % 4 == 0 ? random.Next(1, variants + 1) : random.Next(variants + 1);
            try
            {
                Play(random);
            }
            catch (CheckFailed failure)
            {
                // The message carries what is needed to play it again: the seed, the level, the
                // answers and the screen as it stood.
                Assert.Fail($"seed {seed}, level {LevelMgr.S.Level}: {failure.Message}\n{string.Join(", ", GameVersionMgr.S.Trials)}\n{Player.Tree()}");
            }
        }
    }

    void Play(Random random)
    {
        // Remembered because only a change of the saved number ends the loop below.
        var level = SaveData.GameLevel;
        GoOn();
        if (random.Next(3) == 0) LevelMgr.S.LevelCache.time = random.Next(500);
        if (random.Next(4) == 0) UserMgr.S.ClearAllProps();
        while (SaveData.GameLevel == level)
        {
            GoOn();
            // Of the 30 numbers, 0 to 7 disturb the game and the other 22 tap a tile. A 6 drawn
            // while the board can't be touched falls to the default, which then does nothing
            // either.
            switch (random.Next(30))
            {
                case 0: Press("+Hint"); break;
                case 1: Press("+Undo"); break;
                case 2: Press("+Shuffle"); break;
                case 3: Press("+Extra"); break;
                case 4: Press("+FlyMagnet/+Root"); break;
                case 5: Player.Wait(random.Next(20)); break;
                case 6 when Board.CanTouch: Panel.TestNoMatch(); break;
                case 7: Player.WindowSize = Windows[random.Next(Windows.Length)]; break;
                default:
                    if (Board.CanTouch) TapTile(random);
                    break;
            }
            // Between 0 and 29 frames, so the next move often comes while the last is still
            // animated.
            Player.Frames(random.Next(30));
        }
        // Clears the screens that follow the level before the next seed changes the variants.
        GoOn();
    }

    void TapTile(Random random)
    {
        var free = Board.Items.Where(item => item.Touchable && !item.IsInactiveOnBoard()).ToList();
        if (free.Count == 0) return;
        // A tile that matches one in the holder comes first, then one with a free partner, then
        // any. With 3 held and 5, 5, 3 free it takes the 3; with nothing held, the first 5.
        var held = Panel.Holder.Items.Select(item => item.IconId).ToHashSet();
        var item = free.Find(item => held.Contains(item.IconId))
            ?? free.Find(item => free.Count(other => other.IconId == item.IconId) > 1)
            ?? free[random.Next(free.Count)];
        // Hitting nothing at all fails as well, since a missing hit never compares as true.
        var hit = Player.Stage.DrawList.HitTest(item.Node.ToWorld(item.Node.Rect.Center))?.Node;
        // A tile that flies past is gone in a moment.
        if (hit?.IsBelow(item.Node) != true && hit?.IsBelow(Board.anim) != true) throw new CheckFailed($"{item.Tile} lies below '{hit}'");
        Level.Tap(item);
    }

    void Press(string button)
    {
        // A button that isn't shown is passed over. One that is covered is still tapped, and
        // whatever lies above it gets the tap.
        if (Player.Shown(button) is { } node) Player.Tap(node.ToWorld(node.Rect.Center));
    }

    /// <summary>Closes, collects and continues until tiles answer.</summary>
    void GoOn()
    {
        // Each call has its own 90 seconds, and nothing is tapped if the tiles are free already.
        for (var end = Player.Stage.Clock.RealTime + 90; !IsFree(); Player.Frames(20))
        {
            Board.ShuffleSearching.Wait();
            if (Player.Stage.Clock.RealTime > end) throw new CheckFailed("the game doesn't go on");
            if (Player.Shown("AdCardPanel") is not null) Player.Frames(200);
            // One tap for each pass, and the order decides: a failed level is revived before the
            // plain close button is tried.
            foreach (var button in (string[])["AdCardPanel/+Card/+Close", "GameFailedPanel/Content/Content/+Column/+Revive", "+GotIt", "+Next", "buttons/collect", "+Continue", "+Collect", "+Close"])
                if (Player.Shown(button) is { } node && Reaches(node))
                {
                    Player.Tap(node.ToWorld(node.Rect.Center));
                    break;
                }
        }

        // The hit may be a part of the button, or something that holds the button within it.
        bool Reaches(Node node) => Player.Stage.DrawList.HitTest(node.ToWorld(node.Rect.Center))?.Node is { } hit && (hit.IsBelow(node) || node.IsBelow(hit));
    }

    /// <summary>The level is played, and no tile lies below anything that would catch the tap.</summary>
    bool IsFree() => Panel is { gameState: GameState.Gaming } && Board.CanTouch && Board.Items.All(item =>
        !item.Touchable || item.IsInactiveOnBoard()
        || Player.Stage.DrawList.HitTest(item.Node.ToWorld(item.Node.Rect.Center)) is { } hit && hit.Node.IsBelow(Board.Node));
}
