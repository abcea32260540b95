/*
 * Turns one line of a machine's plan into forms on the solid and, where a part burns, shines,
 * fires or stirs up dust, into points on the machine. BuildPart picks the builder by the line's
 * kind and hands it the numbers. The builders share the solid, the machine and the palette, and
 * work in local space with y up and z forward. The solid's Place must be set beforehand, as it
 * moves both the forms and the recorded points.
 */
namespace Orvo.Art;

/// <summary>Builds ready parts that many machines share.</summary>
sealed partial class MachineBuilder
{
    /// <summary>
    /// Turrets and wheels build one part per group of numbers, and a rail takes its groups as
    /// corners. The other kinds read fixed places in n, so a line with too few groups or numbers
    /// fails with an index error. An engine of radius 10 without "long" becomes 16 long.
    /// </summary>
    void BuildPart(Blueprint line, float[][] n)
    {
        switch (line.Kind)
        {
            case "engine": BuildEngine(Point(n[0]), n[0][3], line.Number("long", n[0][3] * 1.6f)); break;
            case "lamp": BuildLamp(Point(n[0]), n[0][3]); break;
            case "cockpit": BuildCockpit(n[0]); break;
            case "turret": foreach (float[] place in n) BuildTurret(Point(place), place[3], line.Has("hanging") ? -1 : 1); break;
            case "bridge": BuildBridge(Point(n[0]), n[0][3], (int)line.Number("levels", 3)); break;
            case "leg": BuildLeg(Point(n[0]), Point(n[1]), Point(n[2]), n[0][3]); break;
            case "wheel": foreach (float[] place in n) BuildWheel(Point(place), place[3], place[4]); break;
            case "tracks": BuildTracks(Point(n[0]), n[1][0], n[1][1], n[1][2]); break;
            case "gun": BuildGun(Point(n[0]), Point(n[1]), n[0][3]); break;
            case "mast": _solid.Tube(Point(n[0]), Point(n[1]), n[0][3], n[0][3] * 0.5f, 6, _palette["steel"]); break;
            case "flag": BuildFlag(Point(n[0]), n[0][3]); break;
            case "rail": BuildRail([.. n.Select(Point)]); break;
            case "chimney": BuildChimney(Point(n[0]), n[0][3], n[0][4]); break;
            case "spout": _machine.Spouts.Add(new(Placed(Point(n[0])), n[0][3], _palette["glow"])); break;
            default: throw new FormatException($"No part {line.Kind}");
        }
    }

    /// <summary>
    /// Forms go through Place when the solid takes them in, but the machine's lists are read as
    /// they are. A point stored without this would stay behind when Place moves or mirrors its
    /// part. Radii stored beside it are not scaled.
    /// </summary>
    Vector3 Placed(Vector3 point) => Vector3.Transform(point, _solid.Place);

    /// <summary>Builds a swallow-tailed pennant that flies towards the stern.</summary>
    void BuildFlag(Vector3 foot, float height)
    {
        var top = foot + Vector3.UnitY * height;
        _solid.Tube(foot, top, 2.6f, 1.6f, 6, _palette["steel"]);
        // Fin reads an outline as height and length, so x runs up the pole and y along the ship.
        // With height 100 the point -0.04,-0.75 lands 4 below the pole's top and 75 behind it.
        void Stripe(string outline, string colour) =>
            _solid.Fin(Outline.Parse(outline).Map(point => point * height + new Vector2(top.Y, top.Z)), top.X, 1.5f, _palette[colour], default);
        Stripe("0,0! -0.04,-0.75! -0.24,-0.4! -0.2,0!", "cloth");
        Stripe("-0.2,0! -0.24,-0.4! -0.42,-0.7! -0.38,0!", "trim");
    }

    void BuildRail(Vector3[] corners)
    {
        var up = Vector3.UnitY * 15;
        foreach (var (from, to) in corners.Zip(corners.Skip(1)))
        {
            _solid.Tube(from + up, to + up, 1.4f, 1.4f, 4, _palette["trim"]);
            // At least one gap, so the division below never meets zero. A stretch of 60 gets 2 + 1
            // = 3 gaps of 20 and four posts, as i runs up to posts itself and both corners get
            // one.
            int posts = (int)(Vector3.Distance(from, to) / 26) + 1;
            for (int i = 0; i <= posts; i++)
                _solid.Tube(Vector3.Lerp(from, to, i / (float)posts), Vector3.Lerp(from, to, i / (float)posts) + up, 1.1f, 1.1f, 4, _palette["trim"]);
        }
    }

    void BuildChimney(Vector3 foot, float radius, float height)
    {
        var top = foot + Vector3.UnitY * height;
        _solid.Tube(foot, top, radius, radius * 0.76f, 12, _palette["steel"], stripes: _palette.Mix("steel+8"));
        // The bands end at half height and at the top. On a chimney 100 high they span 43 to 50
        // and 93 to 100, and the upper one's dark far end forms the mouth.
        foreach (float part in (ReadOnlySpan<float>)[0.5f, 1])
            _solid.Tube(Vector3.Lerp(foot, top, part - 0.07f), Vector3.Lerp(foot, top, part),
                radius * 1.02f, radius * 1.02f, 12, _palette["trim"], Tones.Night);
        _machine.Chimneys.Add(new(Placed(top), radius, _palette["glow"]));
    }

    void BuildEngine(Vector3 at, float radius, float length)
    {
        var steel = _palette.Mix("steel+10");
        _solid.Tube(at + Vector3.UnitZ * length, at, radius * 0.8f, radius, 12, steel, stripes: _palette["steel"]);
        // The far end, 0.4 radii behind at, is the shining face. The nozzle is stored at that same
        // spot, so that the flame starts from it.
        _solid.Tube(at + Vector3.UnitZ * radius * 0.2f, at - Vector3.UnitZ * radius * 0.4f, radius * 1.04f, radius * 0.86f, 12, _palette["trim"],
            _palette["lamp"], shining: true);
        _machine.Nozzles.Add(new(Placed(at - Vector3.UnitZ * radius * 0.4f), radius, _palette["glow"]));
    }

    /// <summary>Builds a searchlight that looks forward.</summary>
    void BuildLamp(Vector3 at, float radius)
    {
        _solid.Tube(at - Vector3.UnitZ * radius * 0.8f, at, radius * 0.7f, radius, 14, _palette["armour"], stripes: _palette.Mix("armour-14"));
        _solid.Tube(at, at + Vector3.UnitZ * radius * 0.22f, radius * 1.06f, radius * 0.94f, 14, _palette["trim"], _palette["lamp"], shining: true);
        _machine.Lamps.Add(new(Placed(at + Vector3.UnitZ * radius * 0.24f), radius, _palette["glow"]));
    }

    /// <param name="n">The numbers of the plan: where it ends and begins, half width, height above the deck, height of the deck.</param>
    void BuildCockpit(float[] n)
    {
        float back = n[0];
        float front = n[1];
        float width = n[2];
        float height = n[3];
        float deck = n[4];
        // From bow to stern, since the paint below counts sections in this order. They are centred
        // on the deck's height, so the lower half of the canopy sinks beneath it.
        Section[] sections =
        [
            new(front, width * 0.25f, height * 0.15f, deck), new(float.Lerp(back, front, 0.66f), width * 0.75f, height * 0.75f, deck),
            new(float.Lerp(back, front, 0.3f), width, height, deck), new(back, width * 0.6f, height * 0.5f, deck),
        ];
        var glass = _palette["glass"];
        var bright = Tones.Hex("6FB8DC");
        var soft = Tones.Hex("31507A");
        // With ten sides, up is the sine of steps of 36°: the two top faces, at 72° and 108°, give
        // 0.95 and are bright on the two front stretches but soft on the last. Their neighbours,
        // at 0.59, are soft and the others glass.
        _solid.Loft(sections, 10, 1, 0, (section, up) => up > 0.8f && section < 2 ? bright : up > 0.4f ? soft : glass, default);
    }

    void BuildTurret(Vector3 at, float size, int up)
    {
        // It reaches into the hull, which may be round or slope away.
        float outer = up * 9 * size;
        float inner = up * -14 * size;
        // Hanging with size 1, outer is -9 and inner 14, so they are put in order for Box, which
        // takes the low corner first. Box narrows its upper end, which on a hanging turret is the
        // one in the hull, hence no taper there.
        float near = Math.Min(inner, outer), far = Math.Max(inner, outer);
        _solid.Box(at + new Vector3(-7 * size, near, -9 * size), at + new Vector3(7 * size, far, 9 * size), _palette["trim"], taper: up > 0 ? 0.2f : 0);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            _solid.Tube(at + new Vector3(side * 3 * size, up * 5 * size, 8 * size), at + new Vector3(side * 3 * size, up * 7 * size, 32 * size), 1.5f * size,
                1.1f * size, 6, _palette["steel"]);
    }

    /// <summary>Builds a command tower in steps, with masts.</summary>
    void BuildBridge(Vector3 at, float size, int levels)
    {
        float width = 26 * size, y = at.Y, height = 13 * size;
        var plating = new Plating(_panel * 0.7f, 0.5f, _palette["trim"]);
        // y and width change in the loop head, so afterwards they hold the roof's height and the
        // next smaller width, which the top cabin and masts use. Size 1 with three levels gives
        // half widths 26, 18.7 and 13.5, then 9.7, which the cabin widens to 14.6 so that it juts
        // out.
        for (int level = 0; level < levels; level++, y += height, width *= 0.72f)
            _solid.Box(new(at.X - width, y, at.Z - width * 1.4f), new(at.X + width, y + height, at.Z + width * 1.2f),
                _palette.Mix(level % 2 == 0 ? "under+6" : "armour"), plating, 0.18f);
        _solid.Box(new(at.X - width * 1.5f, y, at.Z - width * 0.9f), new(at.X + width * 1.5f, y + 5 * size, at.Z + width), _palette["trim"],
            plating with { Lit = 0.9f });
        _solid.Tube(new(at.X, y, at.Z - width * 0.5f), new(at.X, y + 34 * size, at.Z - width * 0.5f), 1.4f, 0.7f, 5, _palette["steel"]);
        _solid.Tube(new(at.X + 4, y, at.Z), new(at.X + 4, y + 20 * size, at.Z - 3), 1.2f, 0.7f, 5, _palette["steel"]);
    }

    void BuildLeg(Vector3 hip, Vector3 knee, Vector3 foot, float width)
    {
        var axle = Vector3.UnitX * width;
        _solid.Tube(hip, knee, width, width * 0.74f, 8, _palette["armour"], stripes: _palette.Mix("armour-12"));
        _solid.Tube(Vector3.Lerp(hip, knee, 0.25f), Vector3.Lerp(hip, knee, 0.5f), width * 1.16f, width * 1.02f, 8, _palette["under"]);
        _solid.Tube(knee, foot, width * 0.7f, width * 0.42f, 8, _palette.Mix("under+10"), stripes: _palette["under"]);
        // Shin armour, with a light on the knee.
        var forward = Vector3.UnitZ * width * 0.3f;
        _solid.Tube(Vector3.Lerp(knee, foot, 0.05f) + forward, Vector3.Lerp(knee, foot, 0.5f), width * 1.3f, width * 0.74f, 6, _palette["armour"]);
        _solid.Tube(Vector3.Lerp(knee, foot, 0.14f) + forward, Vector3.Lerp(knee, foot, 0.24f) + forward * 0.7f, width * 1.32f, width * 1.2f, 6,
            _palette["cloth"]);
        _solid.Tube(Vector3.Lerp(knee, foot, 0.8f), foot, width * 0.5f, width * 0.9f, 8, _palette["steel"]);
        // The light reaches 1.1 widths out on the local +x side, a tenth past the knee drum added
        // below, which would otherwise cover it.
        _solid.Tube(knee, knee + axle * 1.1f, width * 0.4f, width * 0.4f, 8, _palette["steel"], _palette["lamp"], shining: true);
        foreach (int degrees in (ReadOnlySpan<int>)[40, 90, 140, 270])
        {
            var toe = Geometry.Polar(degrees, width * 2.3f);
            _solid.Tube(foot + Vector3.UnitY * width * 0.4f, foot + new Vector3(toe.X, -width * 0.4f, toe.Y), width * 0.6f, width * 0.22f, 5, _palette["trim"]);
        }
        _machine.Feet.Add(Placed(foot));
        // The piston that drives the lower leg.
        var behind = new Vector3(0, 0, -width * 0.95f);
        _solid.Tube(Vector3.Lerp(hip, knee, 0.7f) + behind, Vector3.Lerp(knee, foot, 0.45f) + behind * 0.5f, width * 0.2f, width * 0.2f, 6, _palette["metal"]);
        _solid.Tube(knee - axle, knee + axle, width * 0.95f, width * 0.95f, 10, _palette["trim"]);
        _solid.Tube(hip - axle, hip + axle, width * 1.2f, width * 1.2f, 10, _palette["steel"]);
    }

    /// <summary>Builds a wheel on the outer side of <paramref name="at"/>: tyre with cleats, rim and hub.</summary>
    void BuildWheel(Vector3 at, float radius, float width)
    {
        var outside = Vector3.UnitX * width;
        _machine.Feet.Add(Placed(at + outside - new Vector3(0, radius, radius * 0.7f)));
        // Fifteen cleats. Their axes lie on the tyre's rim and they are 2 percent longer than it
        // is wide, so that they stand out from both tread and side.
        for (int degrees = 0; degrees < 360; degrees += 24)
        {
            var rim = Geometry.Polar(degrees, radius);
            var cleat = at + new Vector3(0, rim.Y, rim.X);
            _solid.Tube(cleat, cleat + outside * 1.02f, radius * 0.1f, radius * 0.1f, 4, _palette.Mix("steel+14"));
        }
        _solid.Tube(at, at + outside, radius, radius, 24, _palette.Mix("steel-25"), _palette.Mix("steel-40"), stripes: _palette.Mix("steel+12"));
        _solid.Tube(at + outside, at + outside * 1.04f, radius * 0.74f, radius * 0.7f, 18, _palette["under"], _palette["under"]);
        _solid.Tube(at + outside * 1.04f, at + outside * 1.16f, radius * 0.56f, radius * 0.5f, 12, _palette["armour"], _palette["armour"],
            stripes: _palette.Mix("armour-20"));
        _solid.Tube(at + outside * 1.16f, at + outside * 1.3f, radius * 0.2f, radius * 0.16f, 8, _palette["trim"], _palette["trim"]);
    }

    /// <summary>Builds a chain track with its road wheels, on the outer side of <paramref name="at"/>.</summary>
    void BuildTracks(Vector3 at, float length, float height, float width)
    {
        float half = length / 2, radius = height / 2, x = at.X + width / 2;
        _machine.Feet.Add(Placed(at + new Vector3(width, -radius, -half * 0.7f)));
        var link = _palette.Mix("steel+10");
        var gap = _palette.Mix("steel-40");
        // Closer together where the chain runs round its ends, so that every link is seen.
        var places = new List<(float Z, float Part)>();
        for (int degrees = 12; degrees < 90; degrees += 13)
        {
            var rim = Geometry.Polar(degrees, 1);
            places.Add((half - radius + radius * rim.X, rim.Y));
        }
        const int links = 14;
        for (int i = 0; i <= links; i++)
            places.Add(((half - radius) * (1 - 2f * i / links), 1));
        // The six rounded places of the front are mirrored for the stern, reversed so that z keeps
        // falling: 6 + 15 + 6 = 27 sections, or 26 bands in alternating colours. ToArray finishes
        // reading the list before AddRange makes it grow.
        places.AddRange(places.Take(places.Count - links - 1).Reverse().Select(place => (-place.Z, place.Part)).ToArray());
        _solid.Loft([.. places.Select(place => new Section(at.Z + place.Z, width / 2, radius * place.Part, at.Y))], 8, 0.18f, x,
            (section, _) => section % 2 == 0 ? link : gap, default);
        // Never fewer than three, so wheels - 1 below is not zero. A track 200 long and 40 high
        // gets 200 / 24.8, cut to 8 wheels, spread from 72 behind its middle to 72 ahead.
        int wheels = Math.Max(3, (int)(length / (height * 0.62f)));
        for (int i = 0; i < wheels; i++)
        {
            float z = at.Z - half * 0.72f + half * 1.44f * i / (wheels - 1);
            float size = height * 0.27f;
            var hub = new Vector3(at.X + width, at.Y - height * 0.1f, z);
            _solid.Tube(hub, hub + Vector3.UnitX * width * 0.1f, size, size * 0.94f, 14, _palette["trim"], _palette.Mix("trim-10"));
            _solid.Tube(hub + Vector3.UnitX * width * 0.1f, hub + Vector3.UnitX * width * 0.16f, size * 0.4f, size * 0.36f, 8, _palette["under"],
                _palette["under"]);
        }
    }

    /// <summary>Builds a long barrel with sleeve and muzzle.</summary>
    void BuildGun(Vector3 from, Vector3 to, float radius)
    {
        Vector3 At(float part) => Vector3.Lerp(from, to, part);
        // The shot starts where the muzzle sleeve ends, at 1.06. Aim is the difference of two
        // placed points, so a shift in Place cancels out while a mirroring stays; from and to must
        // differ, or there is no direction. Gunfire compares radii exactly, so a pair fires
        // together only if both are given the same radius.
        _machine.Muzzles.Add(new(Placed(At(1.06f)), Vector3.Normalize(Placed(to) - Placed(from)), radius));
        _solid.Tube(from, to, radius, radius * 0.74f, 12, _palette["steel"]);
        _solid.Tube(At(0.08f), At(0.34f), radius * 1.42f, radius * 1.3f, 12, _palette["under"], stripes: _palette.Mix("under-10"));
        _solid.Tube(At(0.52f), At(0.58f), radius * 1.12f, radius * 1.12f, 12, _palette["trim"]);
        _solid.Tube(At(0.88f), At(1.06f), radius * 1.22f, radius * 1.22f, 12, _palette["trim"], Tones.Night, stripes: _palette.Mix("trim-14"));
    }
}
