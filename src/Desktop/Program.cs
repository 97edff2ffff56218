using Anvil;
using Tilewren.Desktop;

if (Options.Parse(args) is not { } options)
{
    Console.Error.WriteLine(Options.Usage);
    return 2;
}
using var host = new WindowHost("Tilewren", options.Data, options.Size);
using var stage = new Stage(host);
Showcase.Open();
host.Run(stage);
return 0;
