using System.Numerics;

namespace WrynFramework;

/// <summary>Bytes that are written at one end and read at the other. Numbers have their highest byte first.</summary>
public sealed class ByteBuffer(int capacity = 64)
{
    byte[] m_Buffer = new byte[capacity];
    int m_ReadIndex, m_WriteIndex, m_MarkReadIndex, m_MarkWriteIndex;

    public ByteBuffer(byte[] bytes) : this(0) => (m_Buffer, m_WriteIndex) = (bytes, bytes.Length);

    /// <summary>How many bytes are written and not yet read.</summary>
    public int ReadableBytes => m_WriteIndex - m_ReadIndex;

    public void Write<T>(T number) where T : IBinaryInteger<T> => number.WriteBigEndian(Room(number.GetByteCount()));
    public void Write(float number) => Write(BitConverter.SingleToInt32Bits(number));
    public void Write(double number) => Write(BitConverter.DoubleToInt64Bits(number));
    public void Write(ReadOnlySpan<byte> bytes) => bytes.CopyTo(Room(bytes.Length));

    public T Read<T>() where T : IBinaryInteger<T>, IMinMaxValue<T> => T.ReadBigEndian(Read(T.Zero.GetByteCount()), isUnsigned: T.MinValue == T.Zero);
    public float ReadSingle() => BitConverter.Int32BitsToSingle(Read<int>());
    public double ReadDouble() => BitConverter.Int64BitsToDouble(Read<long>());

    /// <summary>The next bytes. Fails when there are not so many.</summary>
    public ReadOnlySpan<byte> Read(int count)
    {
        if ((uint)count > ReadableBytes) throw new EndOfStreamException($"{count} bytes wanted, {ReadableBytes} left");
        m_ReadIndex += count;
        return m_Buffer.AsSpan(m_ReadIndex - count, count);
    }

    // A mark is a place to come back to.
    public void MarkReadIndex() => m_MarkReadIndex = m_ReadIndex;
    public void ResetReadIndex() => m_ReadIndex = m_MarkReadIndex;
    public void MarkWriteIndex() => m_MarkWriteIndex = m_WriteIndex;
    public void ResetWriteIndex() => m_WriteIndex = m_MarkWriteIndex;

    public byte[] ToArray() => m_Buffer[m_ReadIndex..m_WriteIndex];

    Span<byte> Room(int count)
    {
        if (m_WriteIndex + count > m_Buffer.Length) Array.Resize(ref m_Buffer, Math.Max(m_WriteIndex + count, 2 * m_Buffer.Length));
        m_WriteIndex += count;
        return m_Buffer.AsSpan(m_WriteIndex - count, count);
    }
}
