using Tilewren.Bench;
using Tilewren.Bench.Playouts;

// Not a measurement, but too long for the tests: kill [TIMES]
if (args is ["kill", ..])
{
    var kills = args.Length > 1 ? int.Parse(args[1]) : 100;
    Console.WriteLine($"{kills} kills, {Tilewren.Testing.KillRun.Run(kills, seed: Environment.TickCount):N0} writes, none lost");
    return;
}

// One line a measurement; each has a file or folder of its own.
Measurement[] measurements =
[
    PlayoutSpeed.Measurement,
];

Console.WriteLine($"{"",-62}{"ours",12}{"plain",12}{"ratio",9}   aim");
foreach (var measurement in measurements)
{
    if (args.Length > 0 && !args.Any(part => measurement.Name.Contains(part, StringComparison.OrdinalIgnoreCase)))
        continue;
    var (ours, plain) = measurement.Run();
    Console.WriteLine($"{measurement.Name,-62}{ours,12:N1}{plain,12:N1}{ours / plain,9:N2}   {measurement.Aim}");
}
