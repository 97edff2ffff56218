using Tilewren.Bench;
using Tilewren.Bench.Frames;
using Tilewren.Bench.Playouts;

// Not a measurement, but too long for the tests: kill [TIMES]
if (args is ["kill", ..])
{
    var kills = args.Length > 1 ? int.Parse(args[1]) : 100;
    Console.WriteLine($"{kills} kills, {Tilewren.Testing.KillRun.Run(kills, seed: Environment.TickCount):N0} writes, none lost");
    return;
}

if (args is [FirstFrame.Child, var kind])
{
    FirstFrame.Show(kind);
    return;
}

// One line a measurement; each has a file or folder of its own.
Measurement[] measurements =
[
    PlayoutSpeed.Measurement,
    FrameSpeed.Frame,
    FrameSpeed.Update,
    FrameMemory.AtRest,
    FrameMemory.InMotion,
    FirstFrame.Time,
    FirstFrame.Memory,
];

Console.WriteLine($"{"",-62}{"ours",12}{"plain",12}{"ratio",9}   aim");
foreach (var measurement in measurements)
{
    if (args.Length > 0 && !args.Any(part => measurement.Name.Contains(part, StringComparison.OrdinalIgnoreCase)))
        continue;
    var (ours, plain) = measurement.Run();
    Console.WriteLine($"{measurement.Name,-62}{ours,12:N2}{Or(plain, "N2"),12}{Or(ours / plain, "N2"),9}   {measurement.Aim}");
}

static string Or(double figure, string format) => double.IsNaN(figure) ? "" : figure.ToString(format);
