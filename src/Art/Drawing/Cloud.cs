namespace Orvo.Art;

/// <summary>
/// Draws smoke and dust with a real surface: every lump carries smaller ones, and those smaller still, like a cauliflower. Light
/// falls on it in flat steps from the upper left, and a second light, such as fire, from below.
/// </summary>
/// <param name="Under">The light from below. Its transparency is its strength.</param>
sealed record Cloud(SKColor Shadow, SKColor Lit, SKColor Under)
{
    static readonly Vector3 sun = Vector3.Normalize(new(-0.55f, -0.7f, 0.45f));
    static readonly Vector3 fire = Vector3.Normalize(new(0.35f, 0.92f, 0.1f));

    /// <summary>The part that the wind has eaten away, from 0 to 1.</summary>
    public float Thinned { get; init; }

    /// <summary>The number of pixels for each unit. Far or faint clouds need few.</summary>
    public float Fineness { get; init; } = 1;

    public float Blur { get; init; } = 0.6f;

    /// <summary>The part of the light from below that reaches a place.</summary>
    public Func<Vector2, float> Heat { get; init; } = _ => 1;

    /// <param name="lumps">The lumps. Later ones lie in front.</param>
    public void Draw(SKCanvas canvas, IReadOnlyList<(Vector2 At, float Size)> lumps, string seed, float strength = 1)
    {
        var low = lumps.Select(lump => lump.At - new Vector2(lump.Size * 1.6f)).Aggregate(Vector2.Min);
        var high = lumps.Select(lump => lump.At + new Vector2(lump.Size * 1.6f)).Aggregate(Vector2.Max);
        var surface = new Surface((int)((high.X - low.X) * Fineness) + 1, (int)((high.Y - low.Y) * Fineness) + 1, new(seed, "cloud"));
        for (int i = 0; i < lumps.Count; i++)
            surface.Grow(new Vector3(lumps[i].At - low, i * 0.6f) * Fineness, lumps[i].Size * 0.86f * Fineness, Vector3.Zero, generations: 2);
        using var picture = Layer.Paint(surface.Width, surface.Height, (x, y) => ColourAt(surface, x, y, low + new Vector2(x, y) / Fineness));
        using var softness = SKImageFilter.CreateBlur(Blur, Blur);
        using var veil = new SKPaint { Color = Tones.White.Veil(strength), ImageFilter = softness };
        canvas.DrawImage(picture, SKRect.Create(low.X, low.Y, surface.Width / Fineness, surface.Height / Fineness), Layer.Smooth, veil);
    }

    SKColor ColourAt(Surface surface, int x, int y, Vector2 at)
    {
        var (normal, cover) = surface[x, y];
        if (cover <= 0)
            return default;
        normal = Vector3.Normalize(normal);
        float day = Vector3.Dot(normal, sun);
        var colour = Shadow.Mix(Lit, 0.3f * Step(day, -0.05f) + 0.3f * Step(day, 0.42f) + 0.25f * Step(day, 0.8f) + 0.15f * day);
        float glow = Vector3.Dot(normal, fire);
        colour = colour.Mix(Under, (0.45f * Step(glow, 0.3f) + 0.55f * Step(glow, 0.68f)) * Heat(at) * Under.Alpha / 255);
        if (Thinned <= 0)
            return colour.Veil(cover);
        // The shadow side goes first, so that bright curls are left.
        return colour.Veil(cover * Step(0.5f * Noise.Fractal(at.X * 0.04f, at.Y * 0.05f, 3, 2) + 0.25f * (day + 1), Thinned));
    }

    static float Step(float value, float edge) => Math.Clamp((value - edge) / 0.3f + 0.5f, 0, 1);

    /// <summary>The depth buffer of the cloud: for each pixel the nearest ball, and where it faces there.</summary>
    sealed class Surface(int width, int height, RandomStream random)
    {
        readonly float[] _nearest = new float[width * height];
        readonly (Vector3 Normal, float Cover)[] _pixels = new (Vector3, float)[width * height];

        public int Width => width;
        public int Height => height;

        public (Vector3 Normal, float Cover) this[int x, int y] => _pixels[y * width + x];

        /// <param name="facing">The direction of the ball it grows on, which keeps small balls in the light or shadow of the large one.</param>
        public void Grow(Vector3 middle, float radius, Vector3 facing, int generations)
        {
            Add(middle, radius, facing);
            for (int i = 0; i < (generations == 2 ? 9 : generations * 3); i++)
            {
                var aside = Geometry.Polar(i * Geometry.GoldenAngle + random.Between(0, 60), 1);
                var outwards = Vector3.Normalize(facing + new Vector3(aside, random.Between(0, 0.9f)));
                Grow(middle + outwards * radius * 0.7f, radius * random.Between(0.42f, 0.64f), facing * 0.8f + outwards * 0.8f, generations - 1);
            }
        }

        void Add(Vector3 middle, float radius, Vector3 facing)
        {
            for (int y = Math.Max(0, (int)(middle.Y - radius)); y < Math.Min(height, middle.Y + radius); y++)
                for (int x = Math.Max(0, (int)(middle.X - radius)); x < Math.Min(width, middle.X + radius); x++)
                {
                    var away = new Vector2(x - middle.X, y - middle.Y);
                    float inside = radius * radius - away.LengthSquared();
                    if (inside <= 0)
                        continue;
                    ref var pixel = ref _pixels[y * width + x];
                    float rise = MathF.Sqrt(inside);
                    if (pixel.Cover <= 0 || middle.Z + rise > _nearest[y * width + x])
                    {
                        _nearest[y * width + x] = middle.Z + rise;
                        pixel.Normal = new Vector3(away, rise) / radius + facing;
                    }

                    pixel.Cover = Math.Max(pixel.Cover, Math.Min(1, inside / (radius * 3)));
                }
        }
    }
}
