/*
 * Checks how LocationMgr finds the player's country and how that outlives a restart. Start plays a
 * launch: it rebuilds the singletons, replaces Fetch with a queue of prepared answers and runs
 * Init as a coroutine. What was stored remains between starts of one test. The last test goes
 * through the same Init to see which chosen language survives.
 */
using System.Globalization;

namespace WrynFramework.Tests;

public sealed class LocationMgrTests : PlayerTest
{
    readonly CultureInfo m_Culture = CultureInfo.CurrentUICulture;
    readonly Queue<string?> m_Answers = new();
    int m_Requests;

    public override void Dispose()
    {
        CultureInfo.CurrentUICulture = m_Culture;
        base.Dispose();
    }

    LocationMgr Start(params string?[] answers)
    {
        Singletons.Reset();
        m_Requests = 0;
        foreach (var answer in answers) m_Answers.Enqueue(answer);
        LocationMgr.S.Fetch = _ =>
        {
            m_Requests++;
            // A null answer or an empty queue becomes a failed request, so Start without arguments
            // means being offline.
            return m_Answers.TryDequeue(out var answer) && answer is not null ? Task.FromResult(answer) : Task.FromException<string>(new HttpRequestException("offline"));
        };
        PlinthBehaviour.S.Run(LocationMgr.S.Init());
        // The retries spread over several frames, so the scene must move on before the results are
        // read.
        Step(30);
        return LocationMgr.S;
    }

    [Fact]
    public void WithoutAnyAnswerItAsksFourTimesAndTheDeviceCounts()
    {
        CultureInfo.CurrentUICulture = CultureInfo.GetCultureInfo("pt-BR");
        var location = Start();
        Assert.Equal((4, "BR"), (m_Requests, location.GetCountryCode()));
    }

    [Fact]
    public void AGoodAnswerIsKeptForLaterStarts()
    {
        // The first answer names a country but reports failure, so it must be ignored and a second
        // request made.
        Assert.Equal("us", Start("""{"status":"fail","countryCode":"DE"}""", """{"status":"success","countryCode":"us"}""").GetCountryCode());
        Assert.Equal(2, m_Requests);
        var offline = Start();
        // With a country already stored, one failed request is enough and the stored value is
        // used.
        Assert.Equal((1, "us"), (m_Requests, offline.GetCountryCode()));
        // Case does not matter when comparing, and an empty list lets every country through.
        Assert.Equal((true, false, true), (offline.IsContain(["FR", "US"]), offline.IsContain(["FR"]), offline.IsContain([])));
        Assert.Equal("FR", Start("""{"status":"success","countryCode":"FR"}""").GetCountryCode());
    }

    [Theory]
    [InlineData(AllLanguage.Thai, AllLanguage.Thai)]
    [InlineData(AllLanguage.Japanese, AllLanguage.Japanese)]
    [InlineData(AllLanguage.Vietnamese, AllLanguage.English)]
    public void AChosenLanguageStaysWhileTheGameOffersIt(AllLanguage chosen, AllLanguage afterStart)
    {
        // Set before the reset, so the new instance can know the choice only from what was stored.
        I18NMgr.S.language = chosen;
        Singletons.Reset();
        I18NMgr.S.Init(AllLanguage.Unknown, [AllLanguage.English, AllLanguage.Thai, AllLanguage.Japanese]);
        PlinthBehaviour.S.Run(LocationMgr.S.Init());
        Assert.Equal(afterStart, I18NMgr.S.language);
        Assert.Equal(afterStart == AllLanguage.Japanese, LocationMgr.S.IsLan(["JA"]));
    }
}
