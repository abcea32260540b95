/*
 * Turns the text of a CSS colour into an SKColor, or null if it cannot be read. Parse tells hex
 * digits, functions and names apart. ParseFunction cuts the arguments into parts and converts them
 * by colour space, while color-mix and light-dark go back into Parse for the colours inside them.
 * The current colour travels along, so that currentcolor works at any depth.
 */
namespace Orvo.Pages;

using System.Collections.Frozen;
using System.Globalization;
using System.Reflection;

/// <summary>Colours in all their notations.</summary>
static class CssColors
{
    static readonly FrozenDictionary<string, SKColor> Names = ReadNames();

    public static SKColor? Parse(string text, SKColor current)
    {
        if (text.Length == 0)
            return null;
        if (text[0] == '#')
            return ParseHex(text.AsSpan(1));
        if (CssText.IsFunction(text, out string name, out string inside))
            return ParseFunction(name, inside, current);
        return text.Equals("currentcolor", StringComparison.OrdinalIgnoreCase) ? current : Names.TryGetValue(text, out var color) ? color : null;
    }

    static SKColor? ParseHex(ReadOnlySpan<char> digits)
    {
        if (!uint.TryParse(digits, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out uint value))
            return null;
        // Doubles a short digit, since 17 is 0x11: f becomes 255 and 3 becomes 51, the same as ff
        // and 33.
        byte Single(int place) => (byte)(((value >> place) & 15) * 17);
        // SKColor takes alpha in the highest byte and CSS writes it last, so six digits get 0xFF
        // on top and eight have their lowest byte moved there: 11223380 becomes 0x80112233.
        return digits.Length switch
        {
            3 => new SKColor(Single(8), Single(4), Single(0)),
            4 => new SKColor(Single(12), Single(8), Single(4), Single(0)),
            6 => new SKColor(value | 0xFF000000),
            8 => new SKColor(value >> 8 | value << 24),
            _ => null,
        };
    }

    static SKColor? ParseFunction(string name, string inside, SKColor current)
    {
        if (name == "color-mix")
            return Mix(inside, current);
        if (name == "light-dark")
            return CssText.Split(inside, ',') is [var light, _] ? Parse(light, current) : null;
        // Commas, slashes and spaces part the arguments only outside brackets, so rgb(1 2 3 / 50%)
        // and rgba(1, 2, 3, .5) both give four and a calc stays whole.
        string[] parts = CssText.Split(inside, ',').SelectMany(part => CssText.Split(part, '/')).SelectMany(CssText.Words).Select(Calculated).ToArray();
        if (parts.Length < 3)
            return null;
        byte alpha = parts.Length > 3 ? ToByte(Number(parts[3], 1) * 255) : (byte)255;
        switch (name)
        {
            case "rgb" or "rgba":
                return new SKColor(ToByte(Number(parts[0], 255)), ToByte(Number(parts[1], 255)), ToByte(Number(parts[2], 255)), alpha);
            case "hsl" or "hsla":
                // The remainder keeps the sign of the hue, so a full turn is added before the
                // second one: -30 becomes 330.
                return SKColor.FromHsl((Angle(parts[0]) % 360 + 360) % 360,
                    Math.Clamp(Percent(parts[1]), 0, 100), Math.Clamp(Percent(parts[2]), 0, 100), alpha);
            case "oklch":
                // Hue and chroma are polar coordinates, turned here into the a and b that
                // FromOklab takes; a chroma of 100% is 0.4.
                float hue = Angle(parts[2]) * MathF.PI / 180, chroma = Number(parts[1], 0.4f);
                return FromOklab(Number(parts[0], 1), chroma * MathF.Cos(hue), chroma * MathF.Sin(hue), alpha);
            case "oklab":
                return FromOklab(Number(parts[0], 1), Number(parts[1], 0.4f), Number(parts[2], 0.4f), alpha);
            default:
                return null;
        }
    }

    /// <summary>Pages work out shades with <c>calc</c>; the sum of a length does it, in pixels in place of plain numbers.</summary>
    static string Calculated(string text)
    {
        if (!text.Contains('('))
            return text;
        bool isShare = text.Contains('%');
        // LengthParser refuses a result without a unit, hence the factor of 1px. Percent signs go
        // first and one comes back at the end: calc(50% / 2) becomes 25%. What cannot be read
        // counts as 0.
        var sum = LengthParser.Parse($"calc({text.Replace("%", "").Replace("deg", "")} * 1px)", new Units(16, 16, new Viewport(320, 480)));
        return string.Create(CultureInfo.InvariantCulture, $"{sum?.Pixels ?? 0}{(isShare ? "%" : "")}");
    }

    static SKColor? Mix(string inside, SKColor current)
    {
        var parts = CssText.Split(inside, ',');
        if (parts.Count != 3)
            return null;
        // Split leaves out empty pieces, so both lists have at least one word.
        var first = CssText.Words(parts[1]);
        var second = CssText.Words(parts[2]);
        if (Parse(first[0], current) is not { } a || Parse(second[0], current) is not { } b)
            return null;
        // The first colour's own percentage wins, then what the second leaves over, then half: for
        // red, blue 30% the share of red is 0.7.
        float share = first.Count > 1 ? Percent(first[1]) / 100 : second.Count > 1 ? 1 - Percent(second[1]) / 100 : 0.5f;
        float alpha = a.Alpha * share + b.Alpha * (1 - share);
        // Channels are weighted by alpha, so that a see-through colour does not tint the other:
        // half red and half transparent stays red 255, at alpha 128. Without any alpha it would
        // divide 0 by 0.
        byte Blend(byte x, byte y) => alpha == 0 ? (byte)0 : ToByte((x * a.Alpha * share + y * b.Alpha * (1 - share)) / alpha);
        return new SKColor(Blend(a.Red, b.Red), Blend(a.Green, b.Green), Blend(a.Blue, b.Blue), ToByte(alpha));
    }

    static SKColor FromOklab(float lightness, float a, float b, byte alpha)
    {
        float l = MathF.Pow(lightness + 0.3963377774f * a + 0.2158037573f * b, 3);
        float m = MathF.Pow(lightness - 0.1055613458f * a - 0.0638541728f * b, 3);
        float s = MathF.Pow(lightness - 0.0894841775f * a - 1.2914855480f * b, 3);
        return new SKColor(
            Gamma(4.0767416621f * l - 3.3077115913f * m + 0.2309699292f * s),
            Gamma(-1.2684380046f * l + 2.6097574011f * m - 0.3413193965f * s),
            Gamma(-0.0041960863f * l - 0.7034186147f * m + 1.7076147010f * s), alpha);

        // Negative channels, from colours outside sRGB, take the straight branch; a fractional
        // power of them would be NaN.
        static byte Gamma(float linear) => ToByte(255 * (linear <= 0.0031308f ? 12.92f * linear : 1.055f * MathF.Pow(linear, 1 / 2.4f) - 0.055f));
    }

    /// <param name="whole">What 100% stands for.</param>
    static float Number(string text, float whole) =>
        text.EndsWith('%') ? Percent(text) / 100 * whole
            : float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out float number) ? number
            : 0;

    static float Percent(string text) => float.TryParse(text.TrimEnd('%'), NumberStyles.Float, CultureInfo.InvariantCulture, out float number) ? number : 0;

    static float Angle(string text) => CssAngles.Parse(text) ?? 0;

    static byte ToByte(float value) => (byte)Math.Clamp(MathF.Round(value), 0, 255);

    static FrozenDictionary<string, SKColor> ReadNames()
    {
        var names = typeof(SKColors).GetFields(BindingFlags.Public | BindingFlags.Static).Where(field => field.FieldType == typeof(SKColor))
            .ToDictionary(field => field.Name, field => (SKColor)field.GetValue(null)!, StringComparer.OrdinalIgnoreCase);
        // Copied to a list because the loop adds to the dictionary it reads from.
        foreach (var (name, color) in names.Where(item => item.Key.Contains("gray", StringComparison.OrdinalIgnoreCase)).ToList())
            names[name.Replace("gray", "grey", StringComparison.OrdinalIgnoreCase)] = color;
        names["transparent"] = SKColors.Empty;
        names["rebeccapurple"] = new SKColor(0xFF663399);
        names["canvas"] = names["field"] = SKColors.White;
        names["canvastext"] = names["fieldtext"] = names["buttontext"] = SKColors.Black;
        names["buttonface"] = new SKColor(0xFFEFEFEF);
        names["buttonborder"] = SKColors.Black;
        names["graytext"] = new SKColor(0xFF808080);
        names["linktext"] = new SKColor(0xFF0000EE);
        return names.ToFrozenDictionary(StringComparer.OrdinalIgnoreCase);
    }
}
