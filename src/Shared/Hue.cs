namespace Orvo.Shared;

/// <summary>The colours of light in battle, as the tables of weapons and skills name them. Pictures of blades end with such a name.</summary>
enum Hue
{
    Blue,
    Red,
    Green,
    Purple,
    Yellow,
    White,
    Orange,
    Indigo,
    Teal,
    Rose,
    Sand,
}
