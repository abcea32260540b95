namespace Orvo.Art;

/// <summary>Makes value noise and Worley noise, for ridges, clouds and plates.</summary>
static class Noise
{
    /// <summary>Finds fractal value noise, from 0 to 1: layers of waves, each half as high and twice as fine as the one before.</summary>
    public static float Fractal(float x, int seed, int layers = 4) => Fractal(x, 0, seed, layers);

    public static float Fractal(float x, float y, int seed, int layers = 4)
    {
        float sum = 0, all = 0, height = 0.5f;
        for (int i = 0; i < layers; i++)
        {
            sum += height * Smooth(x, y, seed + i * 31);
            all += height;
            height *= 0.5f;
            x *= 2.03f;
            y *= 2.03f;
        }
        return sum / all;
    }

    /// <summary>Finds Worley noise with rounded cells of about size 1: 0 on the walls between them, up to 1 in their middles.</summary>
    public static float Hollows(Vector2 at, int seed)
    {
        float nearest = 9, walls = 0;
        for (int i = 0; i < 9; i++)
        {
            int column = (int)MathF.Floor(at.X) + i % 3 - 1, row = (int)MathF.Floor(at.Y) + i / 3 - 1;
            float distance = Vector2.Distance(at, new(column + Dot(column, row, seed), row + Dot(column, row, seed + 7)));
            nearest = Math.Min(nearest, distance);
            walls += MathF.Exp(-7 * distance);
        }
        // The share of the nearest middle in the pull of all is a half on a wall, and less in a corner, which rounds the corners.
        return Math.Max(0, MathF.Exp(-7 * nearest) / walls * 2 - 1);
    }

    static float Smooth(float x, float y, int seed)
    {
        int column = (int)MathF.Floor(x), row = (int)MathF.Floor(y);
        float across = Ease(x - column), down = Ease(y - row);
        float Row(int r) => float.Lerp(Dot(column, r, seed), Dot(column + 1, r, seed), across);
        return down == 0 ? Row(row) : float.Lerp(Row(row), Row(row + 1), down);
    }

    static float Ease(float t) => t * t * (3 - 2 * t);

    /// <summary>Finds the random value of a point of the grid, from 0 to 1.</summary>
    static float Dot(int column, int row, int seed)
    {
        unchecked
        {
            uint mixed = (uint)(column * 374761393 + row * 2140230227 + seed * 668265263);
            mixed = (mixed ^ (mixed >> 13)) * 1274126177;
            mixed ^= mixed >> 16;
            return (mixed & 0xFFFFFF) / (float)0x1000000;
        }
    }
}
