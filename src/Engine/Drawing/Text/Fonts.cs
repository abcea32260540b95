namespace Orvo.Engine;

/// <summary>
/// The game's typeface, and others for the characters that it lacks. Measuring needs no window, and gives the same on every
/// machine with the same fonts.
/// </summary>
/// <param name="own">Another typeface than the game's.</param>
public sealed class Fonts(SKTypeface? own)
{
    /// <summary>Measured large, so that the numbers are exact.</summary>
    const float MeasuringSize = 1000;

    /// <summary>Of the box that stands for a letter where there is no font at all, as a share of the size.</summary>
    internal const float BoxAdvance = 0.6f;

    static readonly string[] Families = ["Noto Sans CJK JP", "Noto Sans JP", "Hiragino Sans", "Yu Gothic UI", "Segoe UI"];

    readonly SKTypeface _regular = own ?? FindFace(SKFontStyle.Normal), _bold = own ?? FindFace(SKFontStyle.Bold);
    readonly Dictionary<(int Character, bool IsBold), Measure> _measures = [];
    readonly Dictionary<SKTypeface, SKFont> _rulers = [];

    public Fonts() : this(null)
    {
    }

    /// <summary>What is wrong with the system's fonts; null when letters of all four languages can be drawn.</summary>
    public string? Fault => _regular.GlyphCount == 0 ? "There is no font that can be read: letters are drawn as boxes"
        : !Ruler(FaceFor('勝', isBold: false)).ContainsGlyph('勝') ? $"There is no Japanese font that can be read, such as {Families[0]}"
        : null;

    /// <summary>Null for the game's typeface.</summary>
    public SKTypeface? Own => own;

    /// <summary>Height of capital letters, as a share of the size.</summary>
    public float CapitalHeight
    {
        get
        {
            if (field == 0)
                field = Ruler(_regular).Metrics.CapHeight is > 0 and var height ? height / MeasuringSize : 0.73f;
            return field;
        }
    }

    /// <returns>Null when this is no font file.</returns>
    public static Fonts? Read(byte[] file)
    {
        using var data = SKData.CreateCopy(file);
        return SKTypeface.FromData(data) is { } face ? new Fonts(face) : null;
    }

    /// <summary>How far the pen moves on, as a share of the size.</summary>
    public float Advance(int character, bool isBold) => Find(character, isBold).Advance;

    public SKTypeface FaceFor(int character, bool isBold) => Find(character, isBold).Face;

    Measure Find(int character, bool isBold)
    {
        if (_measures.TryGetValue((character, isBold), out var measure))
            return measure;

        var face = isBold ? _bold : _regular;
        if (!Ruler(face).ContainsGlyph(character))
        {
            // Chinese and Japanese share code points but not shapes: "ja" asks for the Japanese ones.
            face = SKFontManager.Default.MatchCharacter(face.FamilyName, face.FontStyle, ["ja"], character) ?? face;
        }

        if (face.GlyphCount == 0)
            return _measures[(character, isBold)] = new Measure(face, character < ' ' ? 0 : BoxAdvance);
        var ruler = Ruler(face);
        Span<float> advance = stackalloc float[1];
        ruler.GetGlyphWidths([ruler.GetGlyph(character)], advance, []);
        return _measures[(character, isBold)] = new Measure(face, character < ' ' ? 0 : advance[0] / MeasuringSize);
    }

    SKFont Ruler(SKTypeface face)
    {
        if (!_rulers.TryGetValue(face, out var ruler))
            _rulers[face] = ruler = new SKFont(face, MeasuringSize) { Hinting = SKFontHinting.None, LinearMetrics = true, Subpixel = true };
        return ruler;
    }

    static SKTypeface FindFace(SKFontStyle style)
    {
        foreach (string family in Families)
        {
            if (SKFontManager.Default.MatchFamily(family, style) is { } face)
                return face;
        }

        return SKFontManager.Default.MatchFamily(null, style) ?? SKTypeface.Default;
    }

    readonly record struct Measure(SKTypeface Face, float Advance);
}
