using Tilewren.Content;

// Turns the authored content into what the game loads. What hasn't changed since the last time is taken from the cache.
// Content SOURCE OUTPUT CACHE, with the key of the level files in LEVEL_KEY
var build = new ContentBuild(new Converter(Environment.GetEnvironmentVariable("LEVEL_KEY")!), cache: args[2]);
var watch = System.Diagnostics.Stopwatch.StartNew();
if (!build.Run(source: args[0], output: args[1])) return 1;
Console.WriteLine($"Content: {build.Converted} of {build.Files} files converted in {watch.Elapsed.TotalSeconds:0.0} s");
return 0;
