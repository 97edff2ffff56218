/*
 * Plays the script first-day.txt in German and in Thai, and fails unless Play returns true; the
 * player folder is closed after each run.
 */
using Tilewren.Playtest;
using WrynFramework;

namespace Tilewren.Tests.Reports;

public sealed class FirstDayTests : IDisposable
{
    public void Dispose() => PlayerFolder.Close();

    [Theory]
    [InlineData("de-DE")]
    [InlineData("th-TH")]
    public void Ten_levels_on_the_day_of_installation_report_all_that_counts(string language) =>
        Assert.True(new Script(Path.Combine(AppContext.BaseDirectory, "first-day.txt"), "lang", language).Play(), "the line at fault is in the error output");
}
