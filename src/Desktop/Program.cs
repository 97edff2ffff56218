/*
 * Runs the program from its arguments to its exit code. The player folder has to be open before
 * the journal and the window use it, and it is closed again however the run ends. The host then
 * runs the stage with the game, or with the editor when a levels folder is set.
 */
using Anvil;
using GameEditorScripts;
using GameScripts.App;
using Tilewren.Desktop;
using WrynFramework;

if (Options.Parse(args) is not { } options)
{
    var isAsked = args is ["--help"];
    (isAsked ? Console.Out : Console.Error).WriteLine(Options.Usage);
    return isAsked ? 0 : 2;
}
try
{
    if (!PlayerFolder.Open(options.Data)) return Sorry("Tilewren is already open.");
}
catch (Exception e) when (e is IOException or UnauthorizedAccessException)
{
    return Sorry($"Tilewren keeps your progress in {options.Data}, and can't write there.\n\n{e.Message}");
}

using var journal = new JournalFile(options.Data);
try
{
    TilewrenGame.WarmUp();
    using var host = new WindowHost("Tilewren", options.Data, options.Size, options.Levels is null ? Stage.Size : LevelEditor.LeastSize);
    host.SetIcon(PathHelper.streamingAssetsPath + "icon.ico");
    using var stage = new Stage(host);
    if (options.Levels is null) TilewrenGame.Open(options.Debug);
    else LevelEditor.Open(options.Levels);
    host.Run(stage);
    return 0;
}
catch (Exception e)
{
    // A stage and window that were made are already disposed here, as both are declared inside the
    // try.
    Journal.Exception(e);
    return Sorry($"Tilewren has to close. What happened stands in {JournalFile.PathIn(options.Data)}.\n\n{e.GetBaseException().Message}");
}
finally
{
    PlayerFolder.Close();
}

static int Sorry(string message)
{
    WindowHost.Tell("Tilewren", message);
    return 1;
}
