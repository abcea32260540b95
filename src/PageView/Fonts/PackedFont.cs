namespace Orvo.Pages;

using System.Buffers.Binary;
using System.IO.Compression;
using System.Text;

/// <summary>Turns WOFF 2, the web's format for fonts, into OpenType, since the text library doesn't read it.</summary>
static class PackedFont
{
    const int MostBytes = 64 << 20;

    const string Common = "cmap head hhea hmtx maxp name OS/2 post cvt  fpgm glyf loca prep CFF  VORG EBDT EBLC gasp hdmx "
        + "kern LTSH PCLT VDMX vhea vmtx BASE GDEF GPOS GSUB EBSC JSTF MATH "
        + "CBDT CBLC COLR CPAL SVG  sbix acnt avar bdat bloc bsln cvar fdsc feat fmtx fvar gvar hsty just "
        + "lcar mort morx opbd prop trak Zapf Silf Glat Gloc Feat Sill ";

    /// <summary>The names of common tables, in the order of the numbers that stand for them in the file.</summary>
    static readonly string[] Tags = [.. Common.Chunk(5).Select(name => new string(name, 0, 4))];

    public static bool Is(ReadOnlySpan<byte> font) => font.StartsWith("wOF2"u8);

    /// <exception cref="FormatException">The font is damaged.</exception>
    public static byte[] Unpack(byte[] font)
    {
        try
        {
            return Write(ReadTables(font, out int flavor), flavor);
        }
        catch (Exception e) when (e is ArgumentOutOfRangeException or IndexOutOfRangeException or InvalidDataException or OverflowException)
        {
            throw new FormatException("A font is damaged", e);
        }
    }

    static SortedDictionary<string, ReadOnlyMemory<byte>> ReadTables(byte[] font, out int flavor)
    {
        var header = new FontBytes(font);
        header.Long(); // the signature
        flavor = header.Long();
        header.Long(); // the length of the file
        int count = header.Word();
        header.Take(6); // the length when unpacked
        int packedLength = header.Long();
        header.Take(24); // the version, and where metadata and private data lie
        var directory = new List<(string Tag, int Length, bool IsChanged)>();
        for (; count > 0; count--)
        {
            byte flags = header.Byte();
            string tag = (flags & 63) == 63 ? Encoding.ASCII.GetString(header.Bytes(4)) : Tags[flags & 63];
            int length = header.Packed(), change = flags >> 6;
            bool isChanged = tag is "glyf" or "loca" ? change != 3 : change != 0;
            directory.Add((tag, isChanged ? header.Packed() : length, isChanged));
        }

        if (directory.Sum(table => (long)table.Length) > MostBytes)
            throw new FormatException("A font is too large");
        using var unpacker = new BrotliStream(new MemoryStream(header.Take(packedLength).ToArray()), CompressionMode.Decompress);
        byte[] all = new byte[directory.Sum(table => table.Length)];
        unpacker.ReadExactly(all);

        var content = new FontBytes(all);
        var tables = new SortedDictionary<string, ReadOnlyMemory<byte>>(StringComparer.Ordinal);
        var changed = new HashSet<string>();
        foreach (var (tag, length, isChanged) in directory)
        {
            tables[tag] = content.Take(length);
            if (isChanged)
                changed.Add(tag);
        }

        if (changed.Contains("glyf"))
        {
            var glyphs = new PackedGlyphs(tables["glyf"]);
            tables["glyf"] = glyphs.Outlines;
            tables["loca"] = glyphs.Places;
            byte[] head = tables["head"].ToArray();
            head[51] = 1; // places are four bytes long now
            tables["head"] = head;
            if (changed.Contains("hmtx"))
                tables["hmtx"] = ReadWidths(new FontBytes(tables["hmtx"]), BinaryPrimitives.ReadUInt16BigEndian(tables["hhea"].Span[34..]), glyphs.LeftEdges);
        }

        return tables;
    }

    /// <summary>Restores the table <c>hmtx</c>. The file leaves out the left side bearings that are the left edges of the outlines.</summary>
    static byte[] ReadWidths(FontBytes data, int widths, short[] leftEdges)
    {
        byte flags = data.Byte();
        int[] advances = [.. Enumerable.Range(0, widths).Select(_ => data.Word())];
        using var result = new MemoryStream();
        for (int glyph = 0; glyph < leftEdges.Length; glyph++)
        {
            bool isOmitted = (flags & (glyph < widths ? 1 : 2)) != 0;
            if (glyph < widths)
                WriteWord(result, advances[glyph]);
            WriteWord(result, isOmitted ? leftEdges[glyph] : data.Signed());
        }

        return result.ToArray();
    }

    static byte[] Write(SortedDictionary<string, ReadOnlyMemory<byte>> tables, int flavor)
    {
        using var result = new MemoryStream();
        WriteLong(result, flavor);
        WriteWord(result, tables.Count);
        result.Write(new byte[6]); // only for searching
        int at = 12 + 16 * tables.Count;
        foreach (var (tag, table) in tables)
        {
            result.Write(Encoding.ASCII.GetBytes(tag));
            WriteLong(result, 0);
            WriteLong(result, at);
            WriteLong(result, table.Length);
            at += table.Length + 3 & ~3;
        }

        foreach (var table in tables.Values)
        {
            result.Write(table.Span);
            result.Write(new byte[(table.Length + 3 & ~3) - table.Length]);
        }

        return result.ToArray();
    }

    public static void WriteWord(Stream stream, int value)
    {
        stream.WriteByte((byte)(value >> 8));
        stream.WriteByte((byte)value);
    }

    public static void WriteLong(Stream stream, int value)
    {
        WriteWord(stream, value >> 16);
        WriteWord(stream, value);
    }
}
