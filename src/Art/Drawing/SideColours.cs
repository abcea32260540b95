/*
 * Builds three fixed colour sets from strings of seven hex colours and hands out the one for a
 * side.
 */
namespace Orvo.Art;

/// <summary>The colours of a side's sky, disc and rim light.</summary>
sealed record SideColours(SKColor Deep, SKColor Mid, SKColor Hot, SKColor DiscLight, SKColor DiscDark, SKColor Rim, SKColor Fog)
{
    static readonly SideColours light = From("04122B 0B5A97 8BDCF2 F2FBFF 4FB4E4 7FE3FF 2C8FC6");
    static readonly SideColours dark = From("12040D 7D0B16 FF7A45 FFD9A0 E0331F FF6A4A A81C1C");
    static readonly SideColours neutral = From("12141E 565C6E D9D2C2 FFF9EA A79F90 FFF1D0 8B8C93");

    /// <summary>
    /// Undefined values such as 0 also get the neutral set.
    /// </summary>
    public static SideColours Of(Side side) => side switch { Side.Light => light, Side.Dark => dark, _ => neutral };

    public static SideColours From(string seven)
    {
        var c = seven.Split(' ').Select(Tones.Hex).ToArray();
        // Colours go by position, so their order matters; fewer than seven throw.
        return new(c[0], c[1], c[2], c[3], c[4], c[5], c[6]);
    }
}
