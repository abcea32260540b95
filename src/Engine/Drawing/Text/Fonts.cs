namespace Orvo.Engine;

/// <summary>
/// The game's typeface, and the system's for characters that it lacks. Measuring needs no window, and gives the same on every
/// machine.
/// </summary>
/// <param name="own">A typeface that replaces the game's.</param>
public sealed class Fonts(SKTypeface? own)
{
    /// <summary>The size in which letters are measured. It is large, so that the numbers are exact.</summary>
    const float MeasuringSize = 1000;

    readonly SKTypeface _regular = own ?? GameFont.Get(isBold: false), _bold = own ?? GameFont.Get(isBold: true);
    readonly Dictionary<(int Character, bool IsBold), Measure> _measures = [];
    readonly Dictionary<SKTypeface, SKFont> _rulers = [];

    public Fonts() : this(null)
    {
    }

    /// <summary>The typeface that replaces the game's. Null when none does.</summary>
    public SKTypeface? Own => own;

    /// <summary>The height of capital letters, as a share of the size.</summary>
    public float CapitalHeight
    {
        get
        {
            if (field == 0)
            {
                float height = Ruler(_regular).Metrics.CapHeight;
                field = height > 0 ? height / MeasuringSize : 0.73f;
            }

            return field;
        }
    }

    /// <returns>Null when this is no font file.</returns>
    public static Fonts? Read(byte[] file)
    {
        using var data = SKData.CreateCopy(file);
        return SKTypeface.FromData(data) is { } face ? new Fonts(face) : null;
    }

    /// <summary>Finds how far the pen moves on after a character, as a share of the size.</summary>
    public float Advance(int character, bool isBold) => Find(character, isBold).Advance;

    public SKTypeface FaceFor(int character, bool isBold) => Find(character, isBold).Face;

    Measure Find(int character, bool isBold)
    {
        if (_measures.TryGetValue((character, isBold), out var measure))
            return measure;

        var face = isBold ? _bold : _regular;
        if (!Ruler(face).ContainsGlyph(character))
            face = FindOther(character, isBold);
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

    SKTypeface FindOther(int character, bool isBold)
    {
        var face = GameFont.Get(isBold);
        // Chinese and Japanese share code points but not shapes: "ja" asks for the Japanese ones.
        return Ruler(face).ContainsGlyph(character) ? face
            : SKFontManager.Default.MatchCharacter(GameFont.Family, face.FontStyle, ["ja"], character) ?? face;
    }

    readonly record struct Measure(SKTypeface Face, float Advance);
}
