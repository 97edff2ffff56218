using System.Buffers.Binary;
using System.Text;

namespace Vesko.MMKV;

/// <summary>
/// Reads a damaged store page by page, without the database's help, which stops at the first damage. What a page can't tell is
/// left out. The file's layout: https://www.sqlite.org/fileformat2.html
/// </summary>
sealed class SalvagedEntries
{
    const int PageSize = 4096, FirstPage = 1, TablePage = 2, LogHeader = 32, FrameHeader = 24;
    const byte InnerPage = 2, LeafPage = 10;

    readonly byte[] _file;
    // The newest state of each page that the log of writes holds.
    readonly Dictionary<int, ReadOnlyMemory<byte>> _logged = [];
    readonly HashSet<int> _seen = [];
    readonly Dictionary<string, object> _entries = [];
    bool _complete = true;

    SalvagedEntries(byte[] file, byte[] log)
    {
        _file = file;
        ReadLog(log);
    }

    public static Dictionary<string, object> Read(byte[] file, byte[] log)
    {
        var salvage = new SalvagedEntries(file, log);
        salvage.ReadTree(TablePage);
        if (!salvage._complete) salvage.ReadStrays();
        return salvage._entries;
    }

    int PageCount => Math.Max(_file.Length / PageSize, _logged.Keys.DefaultIfEmpty().Max());

    ReadOnlySpan<byte> Page(int number) =>
        _logged.TryGetValue(number, out var page) ? page.Span
        : number >= FirstPage && number <= _file.Length / PageSize ? _file.AsSpan((number - 1) * PageSize, PageSize) : [];

    /// <summary>Frames count up to the last whole write, and only those of the log's own round.</summary>
    void ReadLog(byte[] log)
    {
        if (log.Length < LogHeader) return;
        var round = log.AsSpan(16, 8);
        var write = new Dictionary<int, ReadOnlyMemory<byte>>();
        for (var at = LogHeader; at + FrameHeader + PageSize <= log.Length && log.AsSpan(at + 8, 8).SequenceEqual(round); at += FrameHeader + PageSize)
        {
            write[Number(log.AsSpan(at))] = log.AsMemory(at + FrameHeader, PageSize);
            if (Number(log.AsSpan(at + 4)) == 0) continue;
            foreach (var (number, page) in write) _logged[number] = page;
            write.Clear();
        }
    }

    void ReadTree(int number)
    {
        if (!_seen.Add(number)) return;
        var page = Page(number);
        if (page.IsEmpty || page[0] is not (InnerPage or LeafPage))
        {
            _complete = false;
            return;
        }
        foreach (var child in ReadPage(page)) ReadTree(child);
    }

    /// <summary>Below a damaged page others hang loose. Those that were given up may hold old values and are left out.</summary>
    void ReadStrays()
    {
        var first = Page(FirstPage);
        for (var list = first.IsEmpty ? 0 : Number(first[32..]); _seen.Add(list) && Page(list) is { IsEmpty: false } trunk; list = Number(trunk))
            for (var i = Math.Min(Number(trunk[4..]), PageSize / 4 - 2); i > 0; i--) _seen.Add(Number(trunk[(4 + i * 4)..]));
        for (var number = TablePage; number <= PageCount; number++)
            if (!_seen.Contains(number) && Page(number) is [InnerPage or LeafPage, ..] page) ReadPage(page);
    }

    /// <summary>Takes the page's entries, and gives the pages below it.</summary>
    List<int> ReadPage(ReadOnlySpan<byte> page)
    {
        var (children, inner) = (new List<int>(), page[0] == InnerPage);
        var cells = inner ? 12 : 8;
        if (inner) children.Add(Number(page[8..]));
        var count = Math.Min(BinaryPrimitives.ReadUInt16BigEndian(page[3..]), (PageSize - cells) / 2);
        for (var i = 0; i < count; i++)
            try
            {
                var cell = page[BinaryPrimitives.ReadUInt16BigEndian(page[(cells + i * 2)..])..];
                if (inner)
                {
                    children.Add(Number(cell));
                    cell = cell[4..];
                }
                ReadEntry(Payload(cell));
            }
            catch (Exception e) when (e is ArgumentException or IndexOutOfRangeException or InvalidDataException)
            {
                _complete = false;
            }
        return children;
    }

    /// <summary>A long entry begins in its cell and goes on in pages of its own.</summary>
    ReadOnlySpan<byte> Payload(ReadOnlySpan<byte> cell)
    {
        const int most = (PageSize - 12) * 64 / 255 - 23, least = (PageSize - 12) * 32 / 255 - 23;
        var length = Length(ref cell);
        if (length <= most) return cell[..length];
        if (length > PageCount * (long)PageSize) throw new InvalidDataException();
        var here = least + (length - least) % (PageSize - 4);
        if (here > most) here = least;

        var whole = new byte[length];
        cell[..here].CopyTo(whole);
        for (var next = Number(cell[here..]); here < length;)
        {
            var page = Page(next);
            var part = Math.Min(length - here, PageSize - 4);
            page.Slice(4, part).CopyTo(whole.AsSpan(here));
            (here, next) = (here + part, Number(page));
        }
        return whole;
    }

    /// <summary>The kinds of key and value stand first, then they themselves.</summary>
    void ReadEntry(ReadOnlySpan<byte> entry)
    {
        var kinds = entry;
        entry = entry[Length(ref kinds)..];
        var (keyKind, kind) = (Length(ref kinds), Length(ref kinds));
        if (Value(keyKind, ref entry) is string key && Value(kind, ref entry) is { } value) _entries.TryAdd(key, value);
    }

    static object? Value(int kind, ref ReadOnlySpan<byte> data)
    {
        var size = kind switch { <= 4 => kind, 5 => 6, 6 or 7 => 8, 8 or 9 => 0, _ => (kind - 12) / 2 };
        var value = data[..size];
        data = data[size..];
        if (kind == 7) return BinaryPrimitives.ReadDoubleBigEndian(value);
        if (kind is 8 or 9) return kind - 8L;
        if (kind > 12) return kind % 2 == 1 ? Strict.GetString(value) : null;
        if (kind is 0 or > 9) return null;
        var number = (long)(sbyte)value[0];
        foreach (var part in value[1..]) number = number << 8 | part;
        return number;
    }

    static readonly UTF8Encoding Strict = new(false, throwOnInvalidBytes: true);

    static int Number(ReadOnlySpan<byte> data) => BinaryPrimitives.ReadInt32BigEndian(data);

    /// <summary>Seven bits of each byte; the last one is below 128.</summary>
    static int Length(ref ReadOnlySpan<byte> data)
    {
        long length = 0;
        for (var i = 0; i < 5; i++)
        {
            length = length << 7 | (data[i] & 127u);
            if (data[i] >= 128) continue;
            data = data[(i + 1)..];
            return length <= int.MaxValue ? (int)length : throw new InvalidDataException();
        }
        throw new InvalidDataException();
    }
}
