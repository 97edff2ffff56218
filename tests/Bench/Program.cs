using Anvil;
using Tilewren.Bench;
using Tilewren.Bench.Frames;
using Tilewren.Bench.Playouts;
using static SDL.SDL3;

// Not a measurement, but too long for the tests: kill [TIMES]
if (args is ["kill", ..])
{
    var kills = args.Length > 1 ? int.Parse(args[1]) : 100;
    Console.WriteLine($"{kills} kills, {Tilewren.Testing.KillRun.Run(kills, seed: Environment.TickCount):N0} writes, none lost");
    return;
}

// Libraries that miss a sound card or a desktop session would write between the rows.
SDL_setenv_unsafe("SDL_AUDIO_DRIVER", "dummy", 0);
SDL_setenv_unsafe("XDG_RUNTIME_DIR", Path.GetTempPath(), 0);
Journal.Written += static (level, text) => { if (level >= JournalLevel.Error) Journal.Print(level, text); };

if (args is [FirstFrame.Child or Rest.Child, var kind])
{
    if (args[0] == Rest.Child) Rest.Show(kind);
    else FirstFrame.Show(kind);
    return;
}

// One line a measurement; each has a file or folder of its own.
Measurement[] measurements =
[
    Motion.Small,
    Motion.Large,
    Motion.AtHome,
    Motion.Memory,
    Motion.Record,
    Rest.OfLevel,
    Rest.AtHome,
    Rest.Memory,
    FirstFrame.Time,
    FirstFrame.Memory,
    PlayoutSpeed.OnAllCores,
    PlayoutSpeed.Memory,
];

Console.WriteLine($"{"",-66}{"ours",10}{"plain",10}{"ratio",10}   aim");
foreach (var measurement in measurements)
{
    if (args.Length > 0 && !args.Any(part => measurement.Name.Contains(part, StringComparison.OrdinalIgnoreCase)))
        continue;
    var (ours, plain) = measurement.Run();
    Console.WriteLine($"{measurement.Name,-66}{ours,10:N2}{Or(plain, "N2"),10}{Or(ours / plain, "N2"),10}   {measurement.Aim}");
}

static string Or(double figure, string format) => double.IsNaN(figure) ? "" : figure.ToString(format);
