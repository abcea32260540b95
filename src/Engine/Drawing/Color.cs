namespace Orvo.Engine;

using System.Collections.Frozen;
using System.Globalization;
using System.Runtime.CompilerServices;
using System.Runtime.Intrinsics;

/// <summary>A colour with parts from 0 to 1. Values beyond that are kept, and cut only when drawn.</summary>
public readonly record struct Color(float R, float G, float B, float A = 1)
{
    public static readonly Color White = new(1, 1, 1);
    public static readonly Color Black = new(0, 0, 0);
    public static readonly Color Clear = new(0, 0, 0, 0);

    /// <summary>The names that texts from the server use in their tags.</summary>
    static readonly FrozenDictionary<string, Color> Names = new Dictionary<string, uint>
    {
        ["aqua"] = 0x00FFFF,
        ["black"] = 0x000000,
        ["blue"] = 0x0000FF,
        ["brown"] = 0xA52A2A,
        ["cyan"] = 0x00FFFF,
        ["darkblue"] = 0x0000A0,
        ["fuchsia"] = 0xFF00FF,
        ["gray"] = 0x808080,
        ["green"] = 0x008000,
        ["grey"] = 0x808080,
        ["lightblue"] = 0xADD8E6,
        ["lime"] = 0x4ADE80, // pure green glares on the game's dark grounds
        ["magenta"] = 0xFF00FF,
        ["maroon"] = 0x800000,
        ["navy"] = 0x000080,
        ["olive"] = 0x808000,
        ["orange"] = 0xFFA500,
        ["purple"] = 0x800080,
        ["red"] = 0xFF0000,
        ["silver"] = 0xC0C0C0,
        ["teal"] = 0x008080,
        ["white"] = 0xFFFFFF,
        ["yellow"] = 0xFFFF00,
    }.ToFrozenDictionary(name => name.Key, name => FromRgba(name.Value << 8 | 0xFF), StringComparer.OrdinalIgnoreCase);

    public static Color FromRgba(uint rgba) =>
        new((rgba >> 24) / 255f, (rgba >> 16 & 255) / 255f, (rgba >> 8 & 255) / 255f, (rgba & 255) / 255f);

    public static implicit operator Color(SKColor color) => FromRgba((uint)color.Red << 24 | (uint)color.Green << 16 | (uint)color.Blue << 8 | color.Alpha);

    public static explicit operator SKColor(Color color) => new(ToByte(color.R), ToByte(color.G), ToByte(color.B), ToByte(color.A));

    public static Color operator *(Color a, Color b) => new(a.R * b.R, a.G * b.G, a.B * b.B, a.A * b.A);

    public static Color Lerp(Color from, Color to, float share) => new(
        float.Lerp(from.R, to.R, share), float.Lerp(from.G, to.G, share), float.Lerp(from.B, to.B, share), float.Lerp(from.A, to.A, share));

    /// <summary>Reads "#RRGGBB", "#RRGGBBAA", "#RGB" or a name such as "lime".</summary>
    public static bool TryParse(ReadOnlySpan<char> text, out Color color)
    {
        if (text is not ['#', .. var digits])
            return Names.GetAlternateLookup<ReadOnlySpan<char>>().TryGetValue(text, out color);

        color = default;
        if (!uint.TryParse(digits, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out uint value))
            return false;
        switch (digits.Length)
        {
            case 3:
                color = FromRgba((value >> 8) * 0x11000000 | (value >> 4 & 15) * 0x110000 | (value & 15) * 0x1100 | 0xFF);
                return true;
            case 6:
                color = FromRgba(value << 8 | 0xFF);
                return true;
            case 8:
                color = FromRgba(value);
                return true;
            default:
                return false;
        }
    }

    public static Color Parse(string text) => TryParse(text, out var color) ? color : throw new FormatException($"'{text}' is no colour");

    public Color WithAlpha(float alpha) => this with { A = alpha };

    /// <summary>Turns the colour into what the corners of drawn surfaces hold: premultiplied bytes.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public uint ToTint(float alpha = 1)
    {
        // Asked for every surface in every frame: all four parts at once.
        var parts = Vector128.ClampNative(Vector128.Create(R, G, B, A * alpha), Vector128<float>.Zero, Vector128<float>.One);
        var scaled = parts.WithElement(3, 1) * (parts[3] * 255) + Vector128.Create(0.5f);
        var bytes = Vector128.ConvertToInt32Native(scaled).AsByte();
        return Vector128.Shuffle(bytes, Vector128.Create((byte)0, 4, 8, 12, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0)).AsUInt32().ToScalar();
    }

    /// <summary>Takes the alpha from a premultiplied tint, which then covers nothing and only adds light.</summary>
    internal static uint AsLight(uint tint) => tint & 0x00FFFFFF;

    static byte ToByte(float part) => (byte)(Math.Clamp(part, 0, 1) * 255 + 0.5f);
}
