using System.Text;
using Anvil;

namespace WrynFramework;

/// <summary>A loaded file of any other kind than the engine knows: as bytes and as text.</summary>
public sealed class TextAsset(string name, byte[] bytes) : IAsset
{
    static readonly byte[] Mark = [0xEF, 0xBB, 0xBF];

    public string name { get; } = name;
    public byte[] bytes { get; } = bytes;
    public string text => field ??= Encoding.UTF8.GetString(bytes.AsSpan().StartsWith(Mark) ? bytes.AsSpan(Mark.Length) : bytes);
}
