using System.Security.Cryptography;
using System.Text;

namespace WrynFramework;

/// <summary>The cipher of the framework's encrypted files: AES-128 in CBC mode, its key and start value each derived from a word.</summary>
public static class EncryptUtil
{
    public static string AesStr(string value, string keyVal, string ivVal)
    {
        using var aes = Cipher(keyVal);
        return Convert.ToBase64String(aes.EncryptCbc(Encoding.UTF8.GetBytes(value), Derive(ivVal)));
    }

    public static string UnAesStr(string value, string keyVal, string ivVal)
    {
        using var aes = Cipher(keyVal);
        return Encoding.UTF8.GetString(aes.DecryptCbc(Convert.FromBase64String(value), Derive(ivVal)));
    }

    static Aes Cipher(string word)
    {
        var aes = Aes.Create();
        aes.Key = Derive(word);
        return aes;
    }

    static byte[] Derive(string word) =>
        Encoding.UTF8.GetBytes(Convert.ToBase64String(Encoding.UTF8.GetBytes(word))[..16].ToUpperInvariant());
}
