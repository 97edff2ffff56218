using System.Buffers.Binary;
using System.Runtime.InteropServices;

namespace Anvil;

/// <summary>A recorded sound: 16-bit samples, channels interleaved.</summary>
/// <param name="Bytes">The samples as they lie in the file: of minutes of music there is no second copy.</param>
public sealed record SoundClip(string Name, ReadOnlyMemory<byte> Bytes, int Channels, int Rate) : IAsset
{
    public ReadOnlySpan<short> Samples => MemoryMarshal.Cast<byte, short>(Bytes.Span);

    public float Length => Samples.Length / (float)Channels / Rate;

    /// <summary>Reads a WAV file with 16-bit samples. The clip keeps the file's bytes.</summary>
    public static SoundClip Read(string name, byte[] file)
    {
        ReadOnlySpan<byte> wav = file;
        if (wav.Length < 12 || !wav[..4].SequenceEqual("RIFF"u8) || !wav[8..12].SequenceEqual("WAVE"u8)) throw new InvalidDataException($"'{name}' is no WAV file");
        int channels = 0, rate = 0, bits = 0;
        for (var at = 12; at + 8 <= wav.Length;)
        {
            var kind = wav.Slice(at, 4);
            var size = BinaryPrimitives.ReadInt32LittleEndian(wav[(at + 4)..]);
            var body = wav.Slice(at + 8, Math.Clamp(size, 0, wav.Length - at - 8));
            if (kind.SequenceEqual("fmt "u8))
            {
                channels = BinaryPrimitives.ReadInt16LittleEndian(body[2..]);
                rate = BinaryPrimitives.ReadInt32LittleEndian(body[4..]);
                bits = BinaryPrimitives.ReadInt16LittleEndian(body[14..]);
            }
            else if (kind.SequenceEqual("data"u8))
            {
                if (bits != 16 || channels is < 1 or > 2 || rate <= 0) throw new InvalidDataException($"'{name}' isn't 16-bit mono or stereo");
                return new(name, file.AsMemory(at + 8, body.Length & ~1), channels, rate);
            }
            at += 8 + body.Length + (body.Length & 1);
        }
        throw new InvalidDataException($"'{name}' holds no sound");
    }
}
