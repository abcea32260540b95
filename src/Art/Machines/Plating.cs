namespace Orvo.Art;

/// <summary>Covers a face with panels, hatches and rows of windows, so that it looks as large as it is meant to be.</summary>
/// <param name="Size">The usual length of a panel. 0 leaves the face bare.</param>
/// <param name="Lit">The part of the panels that have windows.</param>
/// <param name="Accent">The colour of every twelfth panel.</param>
readonly record struct Plating(float Size, float Lit, SKColor Accent)
{
    const float Gap = 1.1f;

    static readonly SKColor window = Tones.Hex("FFE9A8");

    public IReadOnlyList<Patch> Cover(Vector3[] corners, SKColor colour, RandomStream random)
    {
        if (Size <= 0)
            return [];
        return corners.Length == 4 ? Grid(corners, colour, random) : Rows(corners, colour, random);
    }

    /// <summary>Lays panels between the face's own edges, which may run together.</summary>
    List<Patch> Grid(Vector3[] c, SKColor colour, RandomStream random)
    {
        var patches = new List<Patch>();
        Vector3 At(float across, float down) => Vector3.Lerp(Vector3.Lerp(c[0], c[1], across), Vector3.Lerp(c[3], c[2], across), down);
        Vector3[] Cell(float left, float top, float right, float bottom) => [At(left, top), At(right, top), At(right, bottom), At(left, bottom)];
        float[] columns = Cuts((Vector3.Distance(c[0], c[1]) + Vector3.Distance(c[3], c[2])) / 2, random);
        float[] rows = Cuts((Vector3.Distance(c[0], c[3]) + Vector3.Distance(c[1], c[2])) / 2, random);
        for (int i = 0; i + 1 < columns.Length; i++)
        {
            for (int j = 0; j + 1 < rows.Length; j++)
            {
                float left = columns[i], right = columns[i + 1], top = rows[j], bottom = rows[j + 1];
                float width = (Vector3.Distance(At(left, top), At(right, top)) + Vector3.Distance(At(left, bottom), At(right, bottom))) / 2;
                float height = (Vector3.Distance(At(left, top), At(left, bottom)) + Vector3.Distance(At(right, top), At(right, bottom))) / 2;
                if (width < 3 || height < 3)
                    continue;
                float gapX = Gap / width * (right - left), gapY = Gap / height * (bottom - top);
                patches.Add(new(Cell(left + gapX, top + gapY, right - gapX, bottom - gapY), Tone(colour, random)));
                if (random.Chance(0.22f) && width > 9 && height > 7)
                {
                    float x = float.Lerp(left, right, random.Between(0.15f, 0.5f)), y = float.Lerp(top, bottom, random.Between(0.2f, 0.5f));
                    patches.Add(new(Cell(x, y, x + (right - left) * random.Between(0.15f, 0.35f), y + (bottom - top) * random.Between(0.15f, 0.35f)),
                        colour.Darker(0.42f)));
                }
                if (random.Chance(Lit))
                    Windows(patches, Cell, left, top, right, bottom, width, height, random);
            }
        }
        return patches;
    }

    static void Windows(List<Patch> patches, Func<float, float, float, float, Vector3[]> cell, float left, float top, float right, float bottom, float width,
        float height, RandomStream random)
    {
        int count = Math.Max(1, (int)(width / 5.5f));
        float y = float.Lerp(top, bottom, random.Between(0.3f, 0.62f));
        float high = (bottom - top) * Math.Min(0.24f, 2.3f / height);
        for (int i = 0; i < count; i++)
        {
            if (random.Chance(0.25f))
                continue;
            patches.Add(new(cell(float.Lerp(left, right, (i + 0.25f) / count), y, float.Lerp(left, right, (i + 0.72f) / count), y + high), window,
                Shining: true));
        }
    }

    /// <summary>Lays rows of panels along the longest edge, for faces of any outline.</summary>
    List<Patch> Rows(Vector3[] corners, SKColor colour, RandomStream random)
    {
        var origin = corners[0];
        var along = Vector3.Zero;
        for (int i = 0; i < corners.Length; i++)
        {
            var edge = corners[(i + 1) % corners.Length] - corners[i];
            if (edge.LengthSquared() > along.LengthSquared())
                along = edge;
        }
        along = Vector3.Normalize(along);
        var normal = Vector3.Cross(corners[1] - origin, corners[2] - origin);
        var across = Vector3.Normalize(Vector3.Cross(normal, along));
        float left = corners.Min(p => Vector3.Dot(p - origin, along)), right = corners.Max(p => Vector3.Dot(p - origin, along));
        float top = corners.Min(p => Vector3.Dot(p - origin, across)), bottom = corners.Max(p => Vector3.Dot(p - origin, across));
        var patches = new List<Patch>();
        for (float y = top, height; y < bottom; y += height)
        {
            height = Size * random.Between(0.7f, 1.3f);
            for (float x = left - random.Between(0, Size), width; x < right; x += width)
            {
                width = Size * random.Between(1, 2.4f);
                Vector3 At(float a, float b) => origin + along * a + across * b;
                patches.Add(new([At(x + Gap, y + Gap), At(x + width - Gap, y + Gap), At(x + width - Gap, y + height - Gap), At(x + Gap, y + height - Gap)],
                    Tone(colour, random)));
            }
        }
        return patches;
    }

    SKColor Tone(SKColor colour, RandomStream random)
    {
        float draw = random.Unit();
        if (draw < 0.08f)
            return Accent;
        return draw < 0.4f ? colour.Darker(random.Between(0.02f, 0.14f)) : colour.Lighter(random.Between(0, 0.09f));
    }

    /// <summary>Finds where panels meet, from 0 to 1, never quite evenly.</summary>
    float[] Cuts(float length, RandomStream random)
    {
        int count = Math.Clamp((int)MathF.Round(length / Size), 1, 24);
        float[] cuts = new float[count + 1];
        for (int i = 1; i < count; i++)
            cuts[i] = (i + random.Between(-0.28f, 0.28f)) / count;
        cuts[count] = 1;
        return cuts;
    }
}
