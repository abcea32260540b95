namespace Orvo.Art;

/// <summary>The colours of a figure or machine. The glow is also the colour of its weapon.</summary>
sealed record SubjectColours(SKColor Armour, SKColor Under, SKColor Cloth, SKColor Trim, SKColor Glow)
{
    static readonly SubjectColours[] light = Sets(
        "E9E4D4 33506E 1F6F8C E0A93A 7CF5FF", "3E7FA8 E6E2D6 F0C35A C9D6DC 9DFFC8",
        "C8D2D8 2A3550 E8E4DA 4FA9C9 FFE27A", "2E4B73 8FB7C9 D9552F E8D8B0 7CF5FF");
    static readonly SubjectColours[] dark = Sets(
        "4A4352 2A1E2C 8E1B26 C9B79A FF5A3C", "C2B5A2 3E2A36 6E1430 8C3A2A FF8A2A", "5C4868 241C2C A6231F D6C2A0 E46BFF",
        "38333F 5E2028 7A241C C07A4C FFB03C", "7C2430 2A222E 3C2434 B9B0B4 FF6FA0");
    static readonly SubjectColours[] neutral = Sets(
        "8C8A5C 3B3E3A A0522D D8B46A C6FF5A", "B8763E 39404A 5B6B52 E3D9C0 5AF0D0", "6C7A86 2C2F38 B58B3A D7D2C4 FFB84A",
        "C9BFA8 5A3E36 3F5B63 B5522F 8AE8FF", "7E6A8C 2F3038 C08A3A D9D6CC FFD36A");

    /// <summary>Finds a set of a side's colours. They count from 1, and higher numbers begin again.</summary>
    public static SubjectColours Of(Side side, int number)
    {
        var sets = side switch { Side.Light => light, Side.Dark => dark, _ => neutral };
        return sets[(Math.Max(number, 1) - 1) % sets.Length];
    }

    static SubjectColours[] Sets(params string[] lines) => [.. lines.Select(line =>
    {
        var c = line.Split(' ').Select(Tones.Hex).ToArray();
        return new SubjectColours(c[0], c[1], c[2], c[3], c[4]);
    })];
}
