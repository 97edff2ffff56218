using Tilewren.Playtest;

if (args is not [var file])
{
    Console.Error.WriteLine("Usage: Playtest SCRIPT, or - to read the commands from the input\n\n" + Script.Commands);
    return 2;
}
return new Script(file).Play() ? 0 : 1;
