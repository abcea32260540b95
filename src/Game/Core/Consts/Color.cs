/*
 * Gives each side of the war a fixed colour. The numbers are read as red, green, blue and alpha,
 * so 0xA50000FF is an opaque dark red.
 */
namespace Orvo.Consts;

using static Orvo.Consts.Faction;

public static class Color
{
    /// <summary>The colour of each side.</summary>
    public static IReadOnlyDictionary<FactionType, Engine.Color> Color32s { get; } = new Dictionary<FactionType, Engine.Color>
    {
        [FactionType.Unknown] = Engine.Color.Clear,
        [FactionType.Light] = Engine.Color.FromRgba(0x0078BEFF),
        [FactionType.Dark] = Engine.Color.FromRgba(0xA50000FF),
        [FactionType.Neutral] = Engine.Color.FromRgba(0xC8C8C8FF),
    };
}
