using System.Collections;
using System.Numerics;
using System.Reflection;
using Anvil;
using SkiaSharp;

namespace WrynFramework;

/// <summary>Takes pictures of the screen, to share them. Each takes a frame: a component runs it.</summary>
public static class CaptureHelper
{
    const int Quality = 75;

    static readonly string Program = Assembly.GetEntryAssembly()?.GetName().Name ?? "";

    /// <summary>The folder of the pictures; it is made when it isn't there.</summary>
    public static string persistentDataPath4Capture => Directory.CreateDirectory($"{PathHelper.persistentDataPath}Capture").FullName + "/";

    public static string GetTextureSavePath(Camera camera) => PathOf($"{camera.Node.Name}{Stage.Current.Clock.Frame}{Program}");

    /// <summary>The same for the same name: a new picture takes the place of the last.</summary>
    public static string GetTextureSavePath(string prefixName) => PathOf($"{prefixName}{Program}");

    /// <param name="autoSave">Also write the picture to a file.</param>
    /// <param name="listener">Gets the picture, which is its own from then on, and the file's path. It isn't called when that fails.</param>
    public static IEnumerator Capture(Camera? camera, bool autoSave, Action<Picture, string?>? listener)
    {
        if (camera is null) yield break;
        yield return null;
        try
        {
            var image = Draw();
            var path = autoSave ? GetTextureSavePath(camera) : null;
            if (path is not null)
            {
                Save(image, path);
                Log.i($"Success Save Capture to:{path}");
            }
            var picture = new Picture(camera.Node.Name, image);
            if (listener is null) picture.Dispose();
            else listener(picture, path);
        }
        catch (Exception e)
        {
            Journal.Error($"{e}");
        }
    }

    /// <summary>Saves a part of the screen, given in its units from the lower left corner.</summary>
    /// <param name="callBack">Gets whether that went well, and the file's path.</param>
    /// <param name="sendEvent">Changes nothing.</param>
    public static IEnumerator CaptureScreenTexture(string prefixName, int capX, int capY, int width, int height, Action<bool, string?>? callBack, bool sendEvent)
    {
        yield return null;
        string? path = null;
        try
        {
            using var screen = Draw();
            using var part = screen.Subset(SKRectI.Create(capX, screen.Height - capY - height, width, height)) ?? throw new ArgumentException("that isn't on the screen");
            Save(part, GetTextureSavePath(prefixName));
            path = GetTextureSavePath(prefixName);
        }
        catch (Exception e)
        {
            Journal.Error($"{e}");
        }
        callBack?.Invoke(path is not null, path);
    }

    /// <summary>The same for the part between two nodes.</summary>
    public static IEnumerator CaptureAsUITransform(string prefixName, Node leftBottom, Node topRight, Action<bool, string?>? callBack, bool sendEvent)
    {
        Vector2 from = OnScreen(leftBottom), to = OnScreen(topRight);
        return CaptureScreenTexture(prefixName, (int)from.X, (int)from.Y, (int)(to.X - from.X), (int)(to.Y - from.Y), callBack, sendEvent);
    }

    static Vector2 OnScreen(Node node) => new Vector2(node.Position.X, node.Position.Y) + Stage.Size / 2;

    static SKImage Draw()
    {
        using var surface = SKSurface.Create(new SKImageInfo((int)Stage.Size.X, (int)Stage.Size.Y));
        Stage.Current.Draw(surface);
        return surface.Snapshot();
    }

    static void Save(SKImage image, string path)
    {
        using var data = image.Encode(SKEncodedImageFormat.Jpeg, Quality);
        using var file = File.Create(path);
        data.SaveTo(file);
    }

    static string PathOf(string text) => $"{persistentDataPath4Capture}{UIDataTable.NameToHash(text)}.jpg";
}
