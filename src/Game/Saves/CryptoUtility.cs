using System.Security.Cryptography;
using System.Text;
using WrynFramework;

namespace GameScripts.Core.Utilities;

/// <summary>AES-128 under the bytes of a 16-letter key: preferences become Base64 text, level files raw bytes.</summary>
public static class CryptoUtility
{
    public static string? EncryptString(string? data, string key) => EncryptLevel(data, key) is { } bytes ? Convert.ToBase64String(bytes) : null;

    /// <summary>The plain text; the data itself, after a warning, when it wasn't encrypted with this key.</summary>
    public static string? DecryptString(string? data, string key)
    {
        if (string.IsNullOrEmpty(data)) return null;
        try
        {
            return Decrypt(Convert.FromBase64String(data), key);
        }
        catch (Exception e) when (e is FormatException or CryptographicException)
        {
            Log.w($"DecryptString failed, returning raw data: {e.Message}");
            return data;
        }
    }

    public static byte[]? EncryptLevel(string? data, string key)
    {
        if (string.IsNullOrEmpty(data)) return null;
        using var aes = Cipher(key);
        return aes.EncryptEcb(Encoding.UTF8.GetBytes(data), PaddingMode.PKCS7);
    }

    /// <summary>The plain text; null, after a warning, when the bytes weren't encrypted with this key.</summary>
    public static string? DecryptLevel(byte[]? data, string key)
    {
        if (data is null or []) return null;
        try
        {
            return Decrypt(data, key);
        }
        catch (CryptographicException e)
        {
            Log.w($"DecryptLevel failed: {e.Message}");
            return null;
        }
    }

    static string Decrypt(byte[] data, string key)
    {
        using var aes = Cipher(key);
        return Encoding.UTF8.GetString(aes.DecryptEcb(data, PaddingMode.PKCS7));
    }

    static Aes Cipher(string key)
    {
        var aes = Aes.Create();
        aes.Key = Encoding.UTF8.GetBytes(key);
        return aes;
    }
}
