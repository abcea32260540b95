namespace Orvo.Battle;

using System.Collections.Frozen;

/// <summary>What the colours of light look like. They are deep ones: the white core comes with the picture.</summary>
static class HueColors
{
    static readonly FrozenDictionary<Hue, Color> Colors = new Dictionary<Hue, string>
    {
        [Hue.Blue] = "#22B8FF",
        [Hue.Red] = "#FF3B28",
        [Hue.Green] = "#2CF060",
        [Hue.Purple] = "#BE3CFF",
        [Hue.Yellow] = "#FFC81E",
        [Hue.White] = "#C4DAFF",
        [Hue.Orange] = "#FF7A1A",
        [Hue.Indigo] = "#6470FF",
        [Hue.Teal] = "#1EE8C8",
        [Hue.Rose] = "#FF3C8C",
        [Hue.Sand] = "#D8A868",
    }.ToFrozenDictionary(static hue => hue.Key, static hue => Color.Parse(hue.Value));

    public static Color ToColor(this Hue hue) => Colors[hue];
}
