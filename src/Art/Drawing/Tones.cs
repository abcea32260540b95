namespace Orvo.Art;

/// <summary>Mixes colours. Shadows go towards night, lights towards cream; nothing is ever mixed with grey or black.</summary>
static class Tones
{
    public static readonly SKColor Night = new(0x0B, 0x0A, 0x22);
    public static readonly SKColor Cream = new(0xFF, 0xF0, 0xD2);
    public static readonly SKColor White = SKColors.White;

    public static SKColor Hex(string rgb) => SKColor.Parse(rgb);

    public static SKColor Mix(this SKColor colour, SKColor other, float part)
    {
        part = Math.Clamp(part, 0, 1);
        byte Blend(byte from, byte to) => (byte)(from + (to - from) * part);
        return new(Blend(colour.Red, other.Red), Blend(colour.Green, other.Green), Blend(colour.Blue, other.Blue), colour.Alpha);
    }

    public static SKColor Darker(this SKColor colour, float part) => colour.Mix(Night, part);

    public static SKColor Lighter(this SKColor colour, float part) => colour.Mix(Cream, part);

    /// <summary>Makes a veil of the colour, with a strength from 0 to 1.</summary>
    public static SKColor Veil(this SKColor colour, float strength) =>
        colour.WithAlpha((byte)Math.Clamp(strength * 255 + 0.5f, 0, 255));
}
