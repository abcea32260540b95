/*
 * Unpacks the seven streams of the packed table into one run of outlines, a list of where each
 * begins, and the left edges of their boxes. The constructor does all the work: it cuts the data
 * into streams and goes through the glyphs once, in order, handing each to the method for simple
 * or composed outlines. The streams are shared and only move forward, so each glyph must read
 * exactly what belongs to it, even values that are dropped; otherwise all later glyphs are read
 * from the wrong place.
 */
namespace Orvo.Pages;

/// <summary>
/// Restores the tables <c>glyf</c> and <c>loca</c>, the outlines of a WOFF 2 font. There the numbers are sorted by kind into streams.
/// Hints are left out: nobody uses them.
/// </summary>
sealed class PackedGlyphs
{
    const int HasInstructions = 0x100, HasMore = 0x20;

    /// <summary>The most points of an outline: they are numbered in two bytes.</summary>
    const int MostPoints = 1 << 16;

    readonly FontBytes _contours, _points, _flags, _glyphs, _parts, _boxes;
    readonly byte[] _hasBox;

    public PackedGlyphs(ReadOnlyMemory<byte> data)
    {
        var header = new FontBytes(data);
        header.Long();
        int count = header.Word();
        header.Word();
        // The streams lie one after another in this order, so each Take below starts where the
        // last one ended. The seventh is left unread, since it holds the hints.
        int[] lengths = [.. Enumerable.Range(0, 7).Select(_ => header.Long())];
        _contours = new(header.Take(lengths[0]));
        _points = new(header.Take(lengths[1]));
        _flags = new(header.Take(lengths[2]));
        _glyphs = new(header.Take(lengths[3]));
        _parts = new(header.Take(lengths[4]));
        _boxes = new(header.Take(lengths[5]));
        // One bit for each glyph, rounded up to whole groups of 4 bytes: 33 glyphs take 8 bytes.
        // The boxes themselves follow in the same stream.
        _hasBox = _boxes.Bytes((count + 31 >> 5) << 2).ToArray();

        LeftEdges = new short[count];
        using MemoryStream outlines = new(), places = new();
        for (int glyph = 0; glyph < count; glyph++)
        {
            // Written before the glyph, so a glyph without contours gets the same place as the
            // next one, which marks it as empty.
            PackedFont.WriteLong(places, (int)outlines.Length);
            short contours = _contours.Signed();
            if (contours < 0)
                AddComposed(outlines, glyph);
            else if (contours > 0)
                AddSimple(outlines, glyph, contours);
            while (outlines.Length % 4 != 0)
                outlines.WriteByte(0);
        }

        // One place more than there are glyphs, since a glyph's length is the distance to the next
        // place.
        PackedFont.WriteLong(places, (int)outlines.Length);
        Outlines = outlines.ToArray();
        Places = places.ToArray();
    }

    public byte[] Outlines { get; }

    public byte[] Places { get; }

    public short[] LeftEdges { get; }

    void AddSimple(MemoryStream result, int glyph, int contours)
    {
        int[] ends = new int[contours];
        int count = 0;
        // The stream gives the points of each contour, the font wants the number of its last
        // point: 4 and 3 points become 3 and 6.
        for (int i = 0; i < contours; i++)
            ends[i] = (count += _points.Small()) - 1;
        if (count > MostPoints)
            throw new FormatException("A font is damaged");

        var points = new (bool IsOnCurve, int X, int Y)[count];
        int x = 0, y = 0, left = int.MaxValue, top = int.MinValue, right = int.MinValue, bottom = int.MaxValue;
        for (int i = 0; i < count; i++)
        {
            byte flag = _flags.Byte();
            var (across, up) = ReadStep(flag & 127);
            x += across;
            y += up;
            // The steps are kept, not the sums, because the font stores steps too. The sums only
            // serve the box.
            points[i] = (flag < 128, across, up);
            left = Math.Min(left, x);
            right = Math.Max(right, x);
            bottom = Math.Min(bottom, y);
            top = Math.Max(top, y);
        }

        _glyphs.Small(); // the length of its hints
        PackedFont.WriteWord(result, contours);
        AddBox(result, glyph, [left, bottom, right, top]);
        foreach (int end in ends)
            PackedFont.WriteWord(result, end);
        // No hints follow.
        PackedFont.WriteWord(result, 0);
        // Only the lowest bit is ever set, which tells readers that each step below takes two full
        // bytes.
        foreach (var point in points)
            result.WriteByte(point.IsOnCurve ? (byte)1 : (byte)0);
        foreach (var point in points)
            PackedFont.WriteWord(result, point.X);
        foreach (var point in points)
            PackedFont.WriteWord(result, point.Y);
    }

    void AddComposed(MemoryStream result, int glyph)
    {
        PackedFont.WriteWord(result, -1);
        AddBox(result, glyph, [0, 0, 0, 0]);
        int flags;
        bool hasInstructions = false;
        do
        {
            flags = _parts.Word();
            hasInstructions |= (flags & HasInstructions) != 0;
            PackedFont.WriteWord(result, flags & ~HasInstructions);
            // The number of the glyph, its two offsets as words or bytes, then a scale of one, two
            // or four values. Flags of 0x21 give 2 + 4 + 0 = 6 bytes, with another part to follow.
            int length = 2 + ((flags & 1) != 0 ? 4 : 2) + ((flags & 8) != 0 ? 2 : (flags & 0x40) != 0 ? 4 : (flags & 0x80) != 0 ? 8 : 0);
            result.Write(_parts.Bytes(length));
        }
        while ((flags & HasMore) != 0);
        // The length of the hints is only there if a part announced them; reading it regardless
        // would eat into the next glyph's steps.
        if (hasInstructions)
            _glyphs.Small();
    }

    void AddBox(MemoryStream result, int glyph, int[] computed)
    {
        // The highest bit comes first: glyph 10 is tested with 0x20 in byte 1.
        bool isGiven = (_hasBox[glyph >> 3] & 0x80 >> (glyph & 7)) != 0;
        for (int side = 0; side < 4; side++)
        {
            int edge = isGiven ? _boxes.Signed() : computed[side];
            PackedFont.WriteWord(result, edge);
            if (side == 0)
                LeftEdges[glyph] = (short)edge;
        }
    }

    /// <summary>Reads the way from one point to the next. Its kind tells how many bytes it takes and where the signs are.</summary>
    (int X, int Y) ReadStep(int kind)
    {
        // An odd number means plus. The later ranges of kinds start at multiples of 4, so the
        // lowest two bits of the kind hold the signs of X and Y.
        int Signed(int sign, int size) => (sign & 1) != 0 ? size : -size;
        int first = _glyphs.Byte();
        // Straight up or down, with 256 sizes for every two kinds: kind 5 and byte 10 give 512 +
        // 10 = 522 upwards.
        if (kind < 10)
            return (0, Signed(kind, ((kind & 14) << 7) + first));
        if (kind < 20)
            return (Signed(kind, ((kind - 10 & 14) << 7) + first), 0);
        if (kind < 84)
        {
            // One byte holds both sizes, four bits each: kind 47 and byte 0x25 give X = 1 + 16 + 2
            // = 19 and Y = 1 + 32 + 5 = 38.
            int part = kind - 20;
            return (Signed(kind, 1 + (part & 0x30) + (first >> 4)), Signed(kind >> 1, 1 + ((part & 0x0C) << 2) + (first & 15)));
        }

        int second = _glyphs.Byte();
        if (kind < 120)
        {
            // One byte for each size, plus 1, 257 or 513: kind 101 has part 17, so both sizes
            // start at 257, X with plus and Y with minus.
            int part = kind - 84;
            return (Signed(kind, 1 + (part / 12 << 8) + first), Signed(kind >> 1, 1 + ((part % 12 >> 2) << 8) + second));
        }

        int third = _glyphs.Byte();
        // Kinds up to 123 share three bytes as 12 bits each: 0x12, 0x34, 0x56 give 0x123 and
        // 0x456. The rest take two bytes each.
        return kind < 124
            ? (Signed(kind, (first << 4) + (second >> 4)), Signed(kind >> 1, ((second & 15) << 8) + third))
            : (Signed(kind, (first << 8) + second), Signed(kind >> 1, (third << 8) + _glyphs.Byte()));
    }
}
