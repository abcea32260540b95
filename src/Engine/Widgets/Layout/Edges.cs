namespace Orvo.Engine;

using System.Globalization;

/// <summary>Distances from the edges of a rectangle, in layout units.</summary>
public readonly record struct Edges(float Left, float Top, float Right, float Bottom)
{
    public float Across => Left + Right;

    public float Down => Top + Bottom;

    /// <summary>Reads "8" for all, "8,4" for the sides and top and bottom, or "left,top,right,bottom".</summary>
    public static Edges Parse(string text)
    {
        string[] parts = text.Split(',');
        float At(int index) => float.Parse(parts[index], NumberStyles.Float, CultureInfo.InvariantCulture);
        return parts.Length switch
        {
            1 => new Edges(At(0), At(0), At(0), At(0)),
            2 => new Edges(At(0), At(1), At(0), At(1)),
            4 => new Edges(At(0), At(1), At(2), At(3)),
            _ => throw new FormatException($"'{text}' is neither one, two nor four distances"),
        };
    }
}
