/*
 * Plays the script named by the first argument; exits with 0 when it passed, 1 when it failed and
 * 2 without arguments.
 */
using Tilewren.Playtest;

if (args is not [var file, .. var first])
{
    Console.Error.WriteLine("Usage: Playtest SCRIPT [FIRST COMMAND], or - to read the commands from the input\n\n" + Script.Commands + "\n" + Script.EditorCommands);
    return 2;
}
return new Script(file, first).Play() ? 0 : 1;
