using System.Diagnostics;
using System.Runtime.CompilerServices;
using Vesko.MMKV;
using WrynFramework;

namespace Tilewren.Testing;

/// <summary>Kills a process that is saving, at a random moment and over and over, and looks at what is left.</summary>
/// <remarks>The writer is the same program started once more; any program that contains this class can run it.</remarks>
static class KillRun
{
    const int Writes = 10_000, Keys = 100;
    const string Folder = "KILL_RUN_FOLDER", First = "KILL_RUN_FIRST";

    /// <summary>Throws when a write that had returned is missing or when the store doesn't open.</summary>
    /// <returns>How many writes had returned.</returns>
    public static int Run(int kills, int seed)
    {
        var random = new Random(seed);
        var folder = Directory.CreateTempSubdirectory("kill").FullName;
        var returned = 0;
        try
        {
            for (var kill = 1; kill <= kills; kill++)
            {
                returned = WriteUntil(returned + random.Next(1, Writes), folder, returned + 1);
                Check(folder, returned, kill);
            }
        }
        finally
        {
            PlayerFolder.Close();
            Directory.Delete(folder, recursive: true);
        }
        return returned;
    }

    /// <summary>Kills the writer once so many writes have returned; by then it has gone on, and may be in the middle of one.</summary>
    static int WriteUntil(int count, string folder, int first)
    {
        var program = Environment.ProcessPath!;
        var start = new ProcessStartInfo(program) { RedirectStandardOutput = true };
        if (Path.GetFileNameWithoutExtension(program) == "dotnet") start.ArgumentList.Add(Environment.GetCommandLineArgs()[0]);
        start.Environment[Folder] = folder;
        start.Environment[First] = $"{first}";
        using var writer = Process.Start(start)!;
        var returned = first - 1;
        while (writer.StandardOutput.ReadLine() is { } line)
        {
            returned = int.Parse(line);
            if (returned == count) writer.Kill();
        }
        writer.WaitForExit();
        return returned;
    }

    static void Check(string folder, int returned, int kill)
    {
        if (!PlayerFolder.Open(folder)) throw new InvalidOperationException($"Kill {kill}: the folder is still held");
        for (var number = Math.Max(1, returned - Keys + 1); number <= returned; number++)
        {
            // The one write that was under way may have been kept too.
            var stored = MMKV.GetString($"{number % Keys}");
            if (stored != Value(number) && stored != Value(number + Keys)) throw new InvalidOperationException($"Kill {kill}: write {number} of {returned} is lost");
        }
        PlayerFolder.Close();
    }

    /// <summary>Now and then as long as a whole board.</summary>
    static string Value(int number) => $"{number}:{new string((char)('a' + number % 26), number % 7 == 0 ? 12_000 : number % 90)}";

    [ModuleInitializer]
    internal static void WriteWhenAsked()
    {
        if (Environment.GetEnvironmentVariable(Folder) is not { } folder) return;
        PlayerFolder.Open(folder);
        var first = int.Parse(Environment.GetEnvironmentVariable(First)!);
        using var output = new StreamWriter(Console.OpenStandardOutput()) { AutoFlush = true, NewLine = "\n" };
        for (var number = first; number < first + Writes; number++)
        {
            MMKV.SaveString($"{number % Keys}", Value(number));
            output.WriteLine(number);
            if (number % 100 == 0) MMKV.TakeOverLog();
        }
        Environment.Exit(0);
    }
}
