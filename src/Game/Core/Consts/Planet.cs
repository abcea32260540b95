/*
 * Names the planets and the bundled backgrounds. TexturePath builds a new dictionary at each read,
 * and a planet without an entry, such as Frennik, throws when it is indexed.
 */
namespace Orvo.Consts;

public static class Planet
{
    /// <summary>
    /// The values count up from 0, and each bundled path carries its planet's value: Mirrowen is 11
    /// and has BattleBg011.
    /// </summary>
    public enum PlanetType
    {
        Undefined,
        Ossivar,
        Zarnholt,
        Plessar,
        Thyrrel,
        Pellucar,
        Orbuskel,
        Rizizovo,
        Frennik,
        Aerolind,
        Vantrellis,
        Mirrowen,
        Torrabuk,
        Crysmere,
        Budrassa,
    }

    /// <summary>Battle backgrounds that come with the program; the other planets' are downloaded.</summary>
    public static Dictionary<PlanetType, string> TexturePath => new()
    {
        [PlanetType.Undefined] = "",
        [PlanetType.Ossivar] = "2DImage/Battle/Background/BattleBg001",
        [PlanetType.Zarnholt] = "2DImage/Battle/Background/BattleBg002",
        [PlanetType.Plessar] = "2DImage/Battle/Background/BattleBg003",
        [PlanetType.Thyrrel] = "2DImage/Battle/Background/BattleBg004",
        [PlanetType.Pellucar] = "2DImage/Battle/Background/BattleBg005",
        [PlanetType.Orbuskel] = "2DImage/Battle/Background/BattleBg006",
        [PlanetType.Rizizovo] = "2DImage/Battle/Background/BattleBg007",
        [PlanetType.Mirrowen] = "2DImage/Battle/Background/BattleBg011",
    };
}
