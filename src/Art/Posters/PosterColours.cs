/*
 * Holds named palettes, each parsed from a string of seven hex colours. Callers either choose from
 * Names, as the event logo does, or ask Of for a fixed one, as the title does with night.
 */
namespace Orvo.Art;

/// <summary>The colours of banners, a pair for each subject.</summary>
static class PosterColours
{
    static readonly Dictionary<string, SideColours> all = new()
    {
        // deep, middle, hot, disc light and dark, rim, fog
        ["violet"] = SideColours.From("14083A 5A2AA8 FFC857 F4E4FF C08AF0 E8C8FF 5A2AA8"),
        ["blue"] = SideColours.From("04122B 0B5A97 5CE4FF F0FCFF 5CC8F0 C8F4FF 0B5A97"),
        ["red"] = SideColours.From("2A060C A81C1C FFB04A FFE9C0 F07A3A FFD9A8 A81C1C"),
        ["green"] = SideColours.From("08281E 1E8C6A FFE27A FBFFE4 9AE0A0 D8FFE4 1E8C6A"),
        ["steel"] = SideColours.From("101A3A 34509C FFC857 F4F8FF A8BCEC D8E4FF 34509C"),
        ["amber"] = SideColours.From("2A1608 B8702E 7CF5FF FFF6E4 F0B46A FFE8C8 B8702E"),
        ["rose"] = SideColours.From("2A0A24 A8346A FFD08A FFF0E8 F08AA0 FFD4E4 A8346A"),
        ["night"] = SideColours.From("070B1C 24408C FFC08A FFF4DC FF9A5C 8FE0FF 5A4AA8"),
    };

    public static string[] Names => [.. all.Keys];

    /// <summary>
    /// Throws KeyNotFoundException for a name that is not in the table, so a colour renamed there
    /// must be renamed in ShopPicture.Colours too.
    /// </summary>
    public static SideColours Of(string name) => all[name];
}
