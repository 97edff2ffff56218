using Anvil;
using GameScripts.App;
using Tilewren.Desktop;
using WrynFramework;

if (Options.Parse(args) is not { } options)
{
    Console.Error.WriteLine(Options.Usage);
    return 2;
}
if (!PlayerFolder.Open(options.Data))
{
    WindowHost.Tell("Tilewren", "Tilewren is already open.");
    return 1;
}
Journal.Written += Journal.Print;
using var host = new WindowHost("Tilewren", options.Data, options.Size);
using var stage = new Stage(host);
TilewrenGame.Open();
host.Run(stage);
PlayerFolder.Close();
return 0;
