namespace Orvo.Art;

/// <summary>Chooses the hour and weather of a card's sky. They stay within the side's colour, and tell its cards apart where faces are too small to.</summary>
static class CardSkies
{
    // deep, mid, hot, disc light and dark, rim, fog
    static readonly SideColours[] light = Skies(Side.Light,
        "061A3A 14609C F0C35A FFF6D8 F0A02A 7FE3FF 3C8CB8", // sunrise
        "1A62B0 6CC0EC F2FBFF FFFFFF FFD878 7FE3FF 9CD8F4", // noon
        "03162C 0A5E90 8CF4D8 F0FFF4 2CC8A0 7FE3FF 1E8CB0", // polar lights
        "081840 1A58A4 F8A884 FFE0C0 E8582F 7FE3FF 5A6CB8", // evening
        "02081A 082C58 3C9CD8 A8DCFC 1868B8 7FE3FF 145088", // midnight
        "061238 1C50A8 B8B0F8 F6F0FF 8C74E0 7FE3FF 5468C8"); // first stars
    static readonly SideColours[] dark = Skies(Side.Dark,
        "0A0308 400C16 C8281E FFF6E4 C0A48C FF6A4A 701418", // ash
        "7A1410 DC4A1E FFC060 FFF8DC FFC050 FF6A4A F07A30", // furnace
        "180414 7A0E2C E85CA8 FFE0F8 C848C0 FF6A4A A01C48", // witching hour
        "12040D 64100E FFB03C FFF4B8 F0A018 FF6A4A 9C3414", // forge light
        "220612 9C1428 FF9AA8 FFF0E8 FF6F90 FF6A4A C83450"); // rose
    static readonly SideColours[] neutral = Skies(Side.Neutral,
        "1A181E 74685C F0C888 FFF4D8 E0902C FFF1D0 A8906C", // dust
        "444A5A 9A9EA4 F4EEDC FFFFFF E8E0CC FFF1D0 C8C8C0", // haze
        "0E141E 46585E B8E4D8 F0FFFA 48B0A0 FFF1D0 6C8C8C", // after rain
        "16141E 5E586A E8C0B0 FFE8D8 C8684A FFF1D0 8C7C84", // dusk
        "0C0E14 343C40 B8C890 FAFFE0 A0B858 FFF1D0 5C6858"); // marsh

    /// <summary>Finds the sky of a card. Those of one side and family take the skies in turn.</summary>
    public static SideColours Of(CardLook card)
    {
        var skies = card.Side switch { Side.Light => light, Side.Dark => dark, _ => neutral };
        return skies[card.Choose("sky of " + card.Art, skies.Length, other => other.Side == card.Side && other.Art == card.Art)];
    }

    static SideColours[] Skies(Side side, params string[] others) => [SideColours.Of(side), .. others.Select(SideColours.From)];
}
