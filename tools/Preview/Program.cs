/*
 * Renders one UI template to a PNG without the game running around it. The options are read first,
 * then a stage is opened on the source content, the template is checked and cloned in, and the
 * stage is stepped at 60 frames a second up to each wanted moment. Problems go to the error
 * stream, but the picture is still written; they only turn the exit code to 1.
 */
using Anvil;
using SkiaSharp;
using Tilewren.Preview;
using WrynFramework;

// Shows a template as a picture, and all that is wrong in it.
// Preview NAME OUT.png [--size WxH] [--at SECONDS[,SECONDS...]] [--lang NAME] [--back RRGGBB]
if (args.Length < 2)
{
    Console.Error.WriteLine("usage: Preview NAME OUT.png [--size WxH] [--at SECONDS[,SECONDS...]] [--lang NAME] [--back RRGGBB]");
    return 1;
}
var (name, output) = (args[0], args[1]);
var size = new SKSizeI(540, 960);
float[] moments = [0.5f];
var back = "6F8F8A";
var language = AllLanguage.English;
for (var i = 2; i + 1 < args.Length; i += 2)
    switch (args[i])
    {
        // A size that doesn't split into exactly two parts at the x fails the pattern and ends in
        // the default case.
        case "--size" when args[i + 1].Split('x') is [var width, var height]: size = new(int.Parse(width), int.Parse(height)); break;
        // Sorted because the stage is only stepped forward: one pass has to meet the moments in
        // rising order.
        case "--at": moments = [.. args[i + 1].Split(',').Select(s => float.Parse(s, System.Globalization.CultureInfo.InvariantCulture)).Order()]; break;
        case "--lang": language = Enum.Parse<AllLanguage>(args[i + 1], ignoreCase: true); break;
        case "--back": back = args[i + 1]; break;
        default: Console.Error.WriteLine($"'{args[i]}' is no option"); return 1;
    }

// A fresh folder for each run, deleted at the end, so one preview leaves no player files for the
// next.
var player = Directory.CreateTempSubdirectory("tilewren-preview");
PlayerFolder.Open(player.FullName);
using var stage = new Stage(new() { WindowSize = size });
SourceContent.Open(stage);
I18NMgr.S.language = language;
stage.DrawList.BackColor = Color.Parse(back);
var problems = SourceContent.Check(stage, name).ToList();
problems.ForEach(Console.Error.WriteLine);
stage.Assets.Template(name).Clone(stage.Root).Active = true;

// Several moments stand side by side.
using var strip = SKSurface.Create(new SKImageInfo(size.Width * moments.Length, size.Height));
using var frame = SKSurface.Create(new SKImageInfo(size.Width, size.Height));
for (var i = 0; i < moments.Length; i++)
{
    // At least one step comes before each picture, so moment 0 shows the stage after its first
    // frame.
    do stage.Step(1 / 60.0);
    while (stage.Clock.Time < moments[i]);
    stage.Draw(frame);
    strip.Canvas.DrawSurface(frame, i * size.Width, 0);
}
using var png = strip.Snapshot().Encode(SKEncodedImageFormat.Png, 90);
using var file = File.Create(output);
png.SaveTo(file);
PlayerFolder.Close();
player.Delete(recursive: true);
return problems.Count == 0 ? 0 : 1;
