using SkiaSharp;

namespace Anvil;

/// <summary>
/// What the engine asks of the world around it. This one has no window, no speakers and no player: the tests' host.
/// </summary>
public class Host
{
    /// <summary>Where the game keeps what it saves.</summary>
    public string DataFolder { get; init; } = Path.Combine(Path.GetTempPath(), "tilewren");

    /// <summary>Where all chance comes from that the player may see; used on the main thread only.</summary>
    public Random Random { get; init; } = new();

    /// <summary>The window, or what stands for one.</summary>
    public virtual SKSizeI WindowSize { get; set; } = new(720, 1280);

    public virtual float Dpi => 160;
    /// <summary>How much larger than usual the player has things drawn.</summary>
    public virtual float TextScale => 1;
    /// <summary>Frames that the screen shows in a second.</summary>
    public virtual int MaxFrameRate => 60;
    public virtual string Clipboard { get; set; } = "";
    public virtual ISoundOutput Sound { get; init; } = new SilentOutput();

    /// <summary>Shows what there is to be seen now. Called once a frame, when everything has its place.</summary>
    public virtual void Show(Stage stage) { }

    /// <summary>Lets the device be felt, where it can: amplitude and frequency from 0 to 1, seconds.</summary>
    public virtual void Vibrate(float amplitude, float frequency, float duration) { }

    /// <summary>
    /// Lets the player say which file to open, or where to save one: the path, or null when he changed his mind. Throws
    /// <see cref="NotSupportedException"/> where nobody can be asked.
    /// </summary>
    public virtual Task<string?> AskForFile(bool toSave, string location) => Task.FromException<string?>(new NotSupportedException("No file dialog"));

    /// <summary>The game can't go on: tells the player why, and ends.</summary>
    public virtual void GiveUp(string reason)
    {
        Journal.Error(reason);
        Quit();
    }

    /// <summary>The program should end; the host does so after this frame.</summary>
    public virtual void Quit() => QuitAsked = true;
    public bool QuitAsked { get; private set; }
}
