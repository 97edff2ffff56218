/*
 * Checks the log files on disk against a temporary folder, which xUnit's new instance for each
 * test keeps separate.
 */
namespace Anvil.Tests;

public sealed class JournalFileTests : IDisposable
{
    readonly string _folder = Directory.CreateTempSubdirectory("journal").FullName;

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Fact]
    public void The_newest_lines_are_kept_in_a_few_files_of_limited_size()
    {
        for (var run = 0; run < 2; run++)
        {
            // Closed at the end of each run, so the second run opens files that exist and the
            // lines can be read afterwards.
            using var journal = new JournalFile(_folder, size: 1000);
            for (var i = run * 50; i < run * 50 + 50; i++) Journal.Error($"<color=#FFEB04>line</color> {i}");
        }
        // Number 0 is the newest file, so reading 2, 1, 0 gives the lines from old to new.
        var lines = new[] { 2, 1, 0 }.SelectMany(number => File.ReadAllLines(JournalFile.PathIn(_folder, number))).ToArray();
        Assert.EndsWith("Error     line 99", lines[^1]);
        Assert.Equal(lines.Order(), lines);
        Assert.InRange(lines.Length, 40, 90);
        Assert.All(Directory.GetFiles(_folder), file => Assert.InRange(new FileInfo(file).Length, 0, 1100));
    }

    [Fact]
    public void A_folder_that_is_gone_stops_nobody()
    {
        // The subfolder is not created here; the test passes if opening, writing and closing throw
        // nothing.
        using var journal = new JournalFile(Path.Combine(_folder, "gone"));
        Journal.Error("nobody hears this");
    }
}
