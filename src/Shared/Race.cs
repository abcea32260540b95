namespace Orvo.Shared;

/// <summary>The peoples that a card belongs to. The number of a bit names its icon.</summary>
[Flags]
enum Race : long
{
    Male = 1 << 0,
    Femal = 1 << 1,
    Robot = 1 << 2,
    Deracine = 1 << 4,
    Envoy = 1 << 5,
    Kelvari = 1 << 6,
    Ashkarn = 1 << 7,
    Whirreller = 1 << 8,
    BountyHunter = 1 << 9,
    Beast = 1 << 10,
    Mottlekin = 1 << 11,
    Varnholm = 1 << 12,
    Amphrin = 1 << 13,
    Plessaran = 1 << 14,
    Ostrelain = 1 << 15,
    Sovrask = 1 << 16,
    Velmarch = 1 << 17,
    Secession = 1 << 18,
    Grellonk = 1 << 19,
    Ossivaran = 1 << 20,
    Gorrundo = 1 << 21,
    Ferrodane = 1 << 22,
    Holdfast = 1 << 23,
    Hestrova = 1 << 24,
    SupportCard = 1 << 25,
    Vexmora = 1 << 26,

    /// <summary>The races with which the race filter starts. It lacks Hestrova and Vexmora, whose cards all have another race as well.</summary>
    All = 50331647,
}

static class Races
{
    public const int MaxRaceBit = 32;

    /// <summary>The one bit among the races that has neither a name nor an icon.</summary>
    public const Race Unnamed = (Race)(1 << 3);

    /// <summary>All races that have a name and an icon.</summary>
    public const Race Named = (Race.All | Race.Hestrova | Race.Vexmora) & ~Unnamed;

    public static Race OfIndex(int index) => (Race)(1L << index);

    public static bool IsContainRaceIndex(this Race race, int index) => race.IsContainRace(OfIndex(index));

    public static bool IsContainRace(this Race race, Race targetRace) => (race & targetRace) != 0;

    /// <summary>Lists the numbers of the bits, rising.</summary>
    public static int[] RaceToIndexList(this Race race) => [.. Enumerable.Range(0, MaxRaceBit).Where(index => race.IsContainRaceIndex(index))];
}
