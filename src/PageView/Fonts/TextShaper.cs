namespace Orvo.Pages;

using System.Runtime.CompilerServices;
using HarfBuzzSharp;
using Buffer = HarfBuzzSharp.Buffer;

/// <summary>Turns text into glyphs by the rules of its font: kerning, ligatures and marks.</summary>
static class TextShaper
{
    /// <summary>The features for text with letter-spacing: letters that stand apart are not joined to ligatures either.</summary>
    static readonly Feature[] Apart = [new(Tag.Parse("liga"), 0), new(Tag.Parse("clig"), 0)];

    static readonly ConditionalWeakTable<SKTypeface, Font> Fonts = [];

    [ThreadStatic]
    static Buffer? _buffer;

    /// <summary>Shapes a text. The glyphs are in units of the font, and hold until the next call.</summary>
    public static Buffer Shape(SKTypeface typeface, ReadOnlySpan<char> text, bool isSpaced)
    {
        var buffer = _buffer ??= new Buffer();
        buffer.ClearContents();
        buffer.AddUtf16(text);
        buffer.GuessSegmentProperties();
        buffer.Direction = Direction.LeftToRight;
        Fonts.GetValue(typeface, Open).Shape(buffer, isSpaced ? Apart : []);
        return buffer;
    }

    /// <summary>Opens a font for shaping. Tables are read when they are needed, since those with the outlines are large.</summary>
    static Font Open(SKTypeface typeface)
    {
        var face = new Face((_, tag) => BlobOf(typeface.TryGetTableData((uint)tag, out byte[]? table) ? table : [])) { UnitsPerEm = typeface.UnitsPerEm };
        var font = new Font(face);
        font.SetScale(typeface.UnitsPerEm, typeface.UnitsPerEm);
        font.SetFunctionsOpenType();
        return font;
    }

    static unsafe Blob BlobOf(byte[] table)
    {
        fixed (byte* data = table)
            return new Blob((nint)data, table.Length, MemoryMode.Duplicate);
    }
}
