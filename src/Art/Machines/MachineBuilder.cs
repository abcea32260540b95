namespace Orvo.Art;

/// <summary>Builds a machine from its plan, in the colours of one card.</summary>
sealed partial class MachineBuilder
{
    readonly Palette _palette;
    readonly RandomStream _random;
    readonly FacetSolid _solid;
    readonly string _id;
    readonly float _panel;
    readonly Machine _machine;

    /// <param name="panel">The usual length of a panel. Small ones make a large machine, 0 leaves it bare.</param>
    MachineBuilder(Palette palette, string id, float panel)
    {
        _palette = palette;
        _id = id;
        _panel = panel;
        _random = new(id, "machine");
        _solid = new(_random);
        _machine = new(_solid);
        palette["steel"] = Tones.Hex("3A4254");
        palette["glass"] = Tones.Hex("16203C");
        palette["lamp"] = palette.Mix("glow~50white");
    }

    public static Machine Build(string name, string id, Palette palette, float panel = 24)
    {
        var builder = new MachineBuilder(palette, id, panel);
        builder.Build(Blueprints.Find(name));
        return builder._machine;
    }

    void Build(List<Blueprint> plan)
    {
        foreach (var line in plan)
        {
            try { Build(line); }
            catch (Exception fault) when (fault is FormatException or IndexOutOfRangeException)
            {
                throw new FormatException($"{line.Kind} {line.Colour} | {line.Shape}: {fault.Message}", fault);
            }
        }
    }

    void Build(Blueprint line)
    {
        if (line.Kind == "use")
        {
            Build(Blueprints.Find(Choose(line.Shape.Split(' '))));
            return;
        }
        float[][] n = line.Groups;
        switch (line.Kind)
        {
            case "both": Within(Matrix4x4.Identity, line); Within(Matrix4x4.CreateScale(-1, 1, 1), line); break;
            case "turned": foreach (float[] angle in n) Within(Matrix4x4.CreateRotationZ(angle[0] * MathF.PI / 180), line); break;
            case "swung": Within(Swing(n[1][0], n[1][1]) * Matrix4x4.CreateTranslation(Point(n[0])), line); break;
            case "at": foreach (float[] place in n) Within(Matrix4x4.CreateTranslation(Point(place)), line); break;
            case "box": _solid.Box(Point(n[0]), Point(n[1]), Colour(line), Cover(line), line.Number("taper", 0), line.Colour == "lamp"); break;
            case "tube": BuildTube(line, n); break;
            case "hull": BuildHull(line, n); break;
            case "slab":
                _solid.Slab(line.Outline, line.Number("height", 0),
                line.Number("thick", 10), Colour(line), Cover(line), line.Number("rise", 0)); break;
            case "fin": _solid.Fin(line.Outline, line.Number("x", 0), line.Number("thick", 7), Colour(line), Cover(line)); break;
            case "ring":
                _solid.Ring(n[0][0], n[0][1], n[1][0], n[1][1], (int)line.Number("sides", 30), Colour(line),
                _palette.Mix(line.Word("inside") ?? "under"), _palette.Mix(line.Word("marks") ?? "trim"), Cover(line)); break;
            default: BuildPart(line, n); break;
        }
    }

    static Matrix4x4 Swing(float right, float up) => Matrix4x4.CreateFromYawPitchRoll(float.DegreesToRadians(right), float.DegreesToRadians(-up), 0);

    void Within(Matrix4x4 change, Blueprint line)
    {
        var before = _solid.Place;
        _solid.Place = change * before;
        Build(line.Inner);
        _solid.Place = before;
    }

    /// <summary>Chooses of several names the one marked with this card's id, else any.</summary>
    string Choose(string[] names)
    {
        string? mine = names.FirstOrDefault(name => name.EndsWith(":" + _id, StringComparison.Ordinal));
        return (mine ?? _random.Pick(names)).Split(':')[0];
    }

    void BuildTube(Blueprint line, float[][] n)
    {
        float radius = n[0][3], endRadius = n[1].Length > 3 ? n[1][3] : radius;
        int sides = (int)line.Number("sides", radius > 30 ? 16 : radius > 4 ? 10 : 6);
        SKColor? Part(string name) => line.Word(name) is { } recipe ? _palette.Mix(recipe) : null;
        _solid.Tube(Point(n[0]), Point(n[1]), radius, endRadius, sides, Colour(line), Part("end"), line.Word("end") == "lamp", Part("stripes"));
    }

    void BuildHull(Blueprint line, float[][] n)
    {
        var colour = Colour(line);
        SKColor Part(string name) => line.Word(name) is { } recipe ? _palette.Mix(recipe) : colour;
        var nose = Part("nose");
        var tail = Part("tail");
        var belly = Part("belly");
        var deck = Part("deck");
        var waist = Part("waist");
        int last = n.Length - 2;
        SKColor Paint(int section, float up)
        {
            if (section == 0 && line.Has("nose"))
                return nose;
            if (section == last && line.Has("tail"))
                return tail;
            return up < -0.6f ? belly : up > 0.6f ? deck : MathF.Abs(up) < 0.3f ? waist : colour;
        }
        _solid.Loft([.. n.Select(s => new Section(s[0], s[1], s[2], s.Length > 3 ? s[3] : 0))], (int)line.Number("sides", 8), line.Number("round", 0.62f),
            line.Number("x", 0), Paint, Cover(line));
    }

    SKColor Colour(Blueprint line) => _palette.Mix(line.Colour.Length > 0 ? line.Colour : "steel");

    /// <summary>Finds the plating of a part. Steel, cloth and lamps stay bare; the rest is plated, and "lit" brings windows.</summary>
    Plating Cover(Blueprint line)
    {
        if (line.Colour is "" or "steel" or "lamp" or "glass")
            return default;
        if (line.Colour.StartsWith("cloth", StringComparison.Ordinal) && !line.Has("panel"))
            return default;
        return new(line.Number("panel", _panel), line.Has("lit") ? line.Number("windows", 0.32f) : 0, _palette.Mix(line.Word("accent") ?? "trim"));
    }

    static Vector3 Point(float[] n) => new(n[0], n[1], n[2]);
}
