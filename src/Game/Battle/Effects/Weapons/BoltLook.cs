namespace Orvo.Battle;

using static BattleDefine;

/// <summary>What a gun fires.</summary>
/// <param name="Name">Of the picture, without the size.</param>
/// <param name="IsKnown">Else it is that of a weapon from the tables that come with battles.</param>
sealed record BoltLook(string Name, Color Color, bool IsKnown = true)
{
    static readonly BoltLook
        Blue = new("BlasterBlue", Hue.Blue),
        Red = new("BlasterRed", Hue.Red),
        Green = new("BlasterGreen", Hue.Green),
        Ion = new("IonCannon", Hue.Indigo),
        Other = Blue with { IsKnown = false };

    public static BoltLook Of(WEAPON_TYPE type) => (int)type switch
    {
        42 or 46 or 72 or 92 or 102 or 341 => Red,
        43 or 73 or 342 => Green,
        171 => Ion,
        41 or 71 or 74 or 91 or 340 or 343 => Blue,
        _ => Other,
    };

    /// <param name="size">"01" for a single bolt, "02" for those of a salvo.</param>
    public string PictureOf(string size) => $"2DImage/Battle/Effect/{Name}{(this == Ion ? "" : size)}";
}
