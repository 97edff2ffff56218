using System.IO.Compression;
using System.Text;
using ICSharpCode.SharpZipLib.GZip;
using WrynFramework;

/// <summary>Texts to and from their gzip form in Base64. What has the wanted form already stays as it is.</summary>
public static class ZipHelper
{
    // The three bytes with which gzip data begins, as Base64 letters.
    public static bool IsGzipped(string str) => str.StartsWith("H4sI", StringComparison.Ordinal);

    public static string ZipStr(string str)
    {
        if (IsGzipped(str)) return str;
        var bytes = Encoding.UTF8.GetBytes(str);
        var zipped = new MemoryStream();
        // Unlike .NET's own, this one gives an empty text a form too.
        using (var gzip = new GZipOutputStream(zipped)) gzip.Write(bytes);
        Log.Log_FrameWork($"zip before:{bytes.Length}");
        Log.Log_FrameWork($"zip end:{zipped.ToArray().Length}");
        return Convert.ToBase64String(zipped.ToArray());
    }

    public static string DeZipStr(string str)
    {
        if (!IsGzipped(str)) return str;
        using var text = new StreamReader(new GZipStream(new MemoryStream(Convert.FromBase64String(str)), CompressionMode.Decompress));
        return text.ReadToEnd();
    }

    public static void ZipFile(string path) => IOHelper.WriteFile(path, ZipStr(IOHelper.ReadFile(path)!));
    public static void DeZipFile(string path) => IOHelper.WriteFile(path, DeZipStr(IOHelper.ReadFile(path)!));
}
