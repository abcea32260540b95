namespace Orvo.Battle;

/// <summary>The colours of light in battle. They are deep ones: the white core comes with the picture.</summary>
static class Hue
{
    public static readonly Color
        Blue = Color.Parse("#22B8FF"),
        Red = Color.Parse("#FF3B28"),
        Green = Color.Parse("#2CF060"),
        Purple = Color.Parse("#BE3CFF"),
        Yellow = Color.Parse("#FFC81E"),
        White = Color.Parse("#C4DAFF"),
        Orange = Color.Parse("#FF7A1A"),
        Indigo = Color.Parse("#6470FF"),
        Teal = Color.Parse("#1EE8C8"),
        Rose = Color.Parse("#FF3C8C"),
        Sand = Color.Parse("#D8A868");
}
