/*
 * Runs an application's start from end to end with steps that fail in different ways, and checks
 * that the later ones still run. The nested App notes each step it reaches, so the list shows both
 * the order and how far a step came.
 */
using System.Collections;

namespace WrynFramework.Tests;

public class StartAppTests : StageTest
{
    sealed class App : AbstractApplicationMgr<App>
    {
        public readonly List<string> Steps = [];

        protected override void ShowLogoPanel() => throw new InvalidOperationException("no splash");

        protected override IEnumerator InitAppEnvironment()
        {
            Steps.Add("env");
            // The wait is in seconds, so after a single frame only env has been noted.
            yield return 0.2f;
            Steps.Add("env end");
        }

        protected override IEnumerator InitFramework()
        {
            // Guard covers three kinds of failure here: a plain throw, a task that fails and a
            // coroutine that throws a frame later. After each one the method goes on, as the note
            // framework proves.
            Guard(ShowLogoPanel);
            yield return Guard(() => Task.FromException(new InvalidOperationException("bad table")));
            yield return Guard(NoPictures);
            Steps.Add("framework");
            yield return null;
            // No Guard stands round this throw. It ends InitFramework, but StartApp must still go
            // on to the next step.
            throw new InvalidOperationException("broken file");
        }

        static IEnumerator NoPictures()
        {
            yield return null;
            throw new InvalidOperationException("no pictures");
        }

        protected override IEnumerator InitThirdSDK()
        {
            Steps.Add("sdk");
            yield break;
        }

        protected override IEnumerator StartGame()
        {
            Steps.Add("game");
            yield break;
        }
    }

    [Fact]
    public void StepsFollowEachOtherAndAFailureDoesntEndTheStart()
    {
        Log.CurLogFlag = LogFlag.Game;
        App.S.Run(App.S.StartApp());
        Step();
        Assert.Equal("env", string.Join(' ', App.S.Steps));
        Step(10);
        Assert.Equal("env env end framework sdk game", string.Join(' ', App.S.Steps));

        var timed = Texts.Where(line => line.Contains(" cost:")).Select(line => line.Split(" cost:")).ToArray();
        Assert.Equal(["init app env", "init framework", "init third lib"], timed.Select(line => line[0]));
        // The costs never fall from one line to the next, as with times measured from a common
        // start.
        Assert.Equal(timed.Select(line => double.Parse(line[1])).Order(), timed.Select(line => double.Parse(line[1])));
        // Each failure is logged exactly once, neither lost nor told again further up.
        Assert.All(["no splash", "bad table", "no pictures", "broken file"], failure => Assert.Single(Texts, line => line.Contains(failure)));
    }
}
