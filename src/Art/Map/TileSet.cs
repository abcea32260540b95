namespace Orvo.Art;

/// <summary>
/// The textures of one kind of map, 256 units square and seen from above; walls also have a side. Light comes from the upper left.
/// Floors are even, and the tops of walls must not look like them: nobody can walk there.
/// </summary>
abstract class TileSet
{
    protected const float Size = 256;

    protected Ink Ink { get; private set; } = null!;
    protected RandomStream Random { get; private set; } = null!;

    /// <summary>The colour of joints and deep shadow.</summary>
    protected abstract SKColor Joint { get; }

    /// <summary>The colour of walls that stand upright on their tile.</summary>
    protected abstract SKColor Stone { get; }

    protected abstract void Floor(int variant);
    protected abstract void Roof(int variant);
    protected abstract void Wall(int variant);

    /// <summary>A thin layer of light that slides over floors.</summary>
    protected abstract SKColor Gleam { get; }

    public static TileSet Of(string theme) => theme switch { "deck" => new DeckTiles(), "ruin" => new RuinTiles(), _ => new CrystalTiles() };

    /// <param name="variant">The number of the map's cell kind.</param>
    public SKImage Draw(string kind, int variant, int width, int height) => Layer.Draw(width, height, canvas =>
    {
        canvas.Scale(width / Size, height / Size);
        Ink = new(canvas);
        Random = new(GetType().Name + variant, kind);
        if (kind is "scroll" or "roof-scroll")
        {
            DrawGleam(kind == "roof-scroll" ? 0.5f : 1);
            return;
        }
        if (kind == "rock")
        {
            Rocks.Draw(Ink, Random, Stone, Gleam);
            return;
        }
        Ink.Flat(Outline.Box(0, 0, Size, Size), Joint);
        if (kind == "floor")
            Floor(variant);
        else if (kind == "wall")
            Wall(variant);
        else
            Roof(variant);
        Finish.Grain(canvas, new(0, 0, Size, Size));
    });

    /// <summary>Draws a raised plate. With a negative edge it is sunk.</summary>
    protected void Plate(Outline outline, SKColor colour, float edge = 4)
    {
        var box = outline.Bounds;
        using (var fill = Brush.Gradient(new(box.Left, box.Top), new(box.Right, box.Bottom), (colour.Lighter(0.12f), 0), (colour, 0.5f),
            (colour.Darker(0.16f), 1)))
            Ink.Shaded(outline, fill);
        Ink.Side(outline, new(edge, edge), colour.Lighter(0.45f).Veil(0.8f), 0.8f);
        Ink.Side(outline, new(-edge, -edge), colour.Darker(0.6f).Veil(0.8f), 0.8f);
    }

    protected void Light(Outline outline, SKColor colour, float reach = 8)
    {
        Ink.Flat(outline, colour.Veil(0.6f), reach, SKBlendMode.Plus);
        Ink.Flat(outline, colour.Mix(Tones.White, 0.45f));
    }

    /// <summary>Draws soft bands that meet at the edges, so that the layer can slide for ever.</summary>
    void DrawGleam(float strength)
    {
        foreach (var (at, width, part) in new[] { (64f, 30f, 0.3f), (168, 54, 0.16f) })
            for (int copy = -2; copy <= 2; copy++)
            {
                float x = at + copy * Size;
                Ink.Flat(Outline.Polygon(new(x, -8), new(x + width, -8), new(x + width - Size, Size + 8), new(x - Size, Size + 8)),
                    Gleam.Veil(part * strength), 5);
            }
    }
}
