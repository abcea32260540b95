namespace Orvo.Art;

using static Orvo.Battle.BattleDefine;

/// <summary>The blades of a vossel: thin curved sheets of gate light, in the shape that the weapon has in battle.</summary>
sealed class Vossel
{
    readonly Painter _painter;
    readonly SKRect? _room;
    readonly string _guard;
    readonly bool _crossed;
    readonly float _curve, _width;

    /// <param name="room">The area that the card shows, if the blade is on one. Its point does not leave that.</param>
    public Vossel(Painter painter, WEAPON_CATEGORY family, RandomStream random, SKRect? room = null)
    {
        _painter = painter;
        _room = room;
        Count = family switch
        {
            WEAPON_CATEGORY.VOSSEL_4 => 4,
            WEAPON_CATEGORY.VOSSEL_2 or WEAPON_CATEGORY.VOSSEL_DOUBLE_BLADE_2 or WEAPON_CATEGORY.VOSSEL_THROW_AND_COMBAT2 => 2,
            _ => 1,
        };
        DoubleEnded = family is WEAPON_CATEGORY.VOSSEL_DOUBLE_BLADE or WEAPON_CATEGORY.VOSSEL_DOUBLE_BLADE_2 or WEAPON_CATEGORY.VOSSEL_THROW_DOUBLE_BRADE;
        _crossed = family == WEAPON_CATEGORY.VOSSEL_CROSS;
        bool thrown = family is >= WEAPON_CATEGORY.VOSSEL_THROW and <= WEAPON_CATEGORY.VOSSEL_THROW_DOUBLE_BRADE;
        _guard = random.Pick<string>(Designs.Starting("hilt-"));
        // What comes back to the hand is bent like a sickle.
        _curve = thrown ? random.Between(40, 52) : random.Pick(26, 16, 8, 34);
        _width = thrown ? 18 : 15;
    }

    public int Count { get; }
    public bool DoubleEnded { get; }

    /// <summary>Draws grip, guard and light. The hand comes over the grip afterwards.</summary>
    public void Draw(Arm arm)
    {
        _painter.Draw(DoubleEnded ? "grip-long" : "grip", arm.Place);
        DrawEnd(arm, Count == 4 ? 250 : arm.Behind ? 400 : 350);
        if (DoubleEnded)
            DrawEnd(arm with { Angle = arm.Angle + 180 }, 250);
        if (!_crossed)
            return;
        foreach (float turn in (ReadOnlySpan<float>)[-76, 76])
        {
            var root = arm.Hand + Geometry.Polar(arm.Angle, 36) - Geometry.Polar(arm.Angle + turn, 16);
            DrawLight(arm with { Hand = root, Angle = arm.Angle + turn }, 110, _width * 0.55f);
        }
    }

    void DrawEnd(Arm arm, float length)
    {
        _painter.Draw(_guard, arm.Place);
        DrawLight(arm, length, _width);
    }

    /// <summary>Finds as much of a length as fits into the card.</summary>
    float Fit(Arm arm, float length)
    {
        if (_room is not { } card)
            return length;
        var inside = SKRect.Inflate(card, -18, -22);
        while (length > 80 && !inside.Contains(Vector2.Transform(new(length, 0), arm.Place * _painter.Stage.View)))
            length -= 5;
        return length;
    }

    void DrawLight(Arm arm, float length, float wide)
    {
        var ink = arm.Behind ? _painter.Stage.Behind : _painter.Stage.Front;
        var colour = _painter.Palette["glow"];
        var place = arm.Place;
        length = Fit(arm, length);
        // Light on a bright disc would not be seen without some dusk round it.
        if (_room != null)
            ink.Flat(Sheet(length, wide * 2.6f).Transform(place), colour.Darker(0.72f).Veil(0.6f), 10);
        ink.Flat(Sheet(length, wide * 2.6f).Transform(place), colour.Veil(0.35f), 26, SKBlendMode.Plus);
        ink.Flat(Sheet(length, wide * 1.7f).Transform(place), colour.Veil(0.45f), 7, SKBlendMode.Plus);
        ink.Flat(Sheet(length, wide * 1.15f).Transform(place), colour, 1.5f);
        ink.Flat(Sheet(length, wide * 0.5f).Transform(place), colour.Mix(Tones.White, 0.9f), 1.6f);
        var spine = Spine(length, wide).Transform(place);
        ink.Flat(spine, Tones.Night.Lighter(0.12f));
        ink.Line(spine, colour.Mix(Tones.White, 0.5f).Veil(0.8f), 1.4f);
        if (arm.Behind)
            return;
        for (float at = 70f; at < length; at += 110)
            _painter.Stage.Shine(arm.Hand + Geometry.Polar(arm.Angle, at), 150, colour, 0.2f);
    }

    /// <summary>Makes the outline of a blade: thickest in the middle, with a needle point.</summary>
    Outline Sheet(float length, float wide)
    {
        float bend = _curve * length / 330;
        return new(
        [
            Knot.Sharp(new(34, -wide * 0.42f)), new(new(length * 0.3f, -wide * 0.75f - bend * 0.55f)), new(new(length * 0.7f, -wide * 0.62f - bend * 0.7f)),
            Knot.Sharp(new(length + wide * 0.4f, -bend * 0.05f)), new(new(length * 0.68f, wide * 0.5f - bend * 0.55f)),
            new(new(length * 0.3f, wide * 0.7f - bend * 0.36f)),
            Knot.Sharp(new(34, wide * 0.42f)),
        ]);
    }

    /// <summary>Makes the outline of the dark metal along the first part of the blade's back.</summary>
    Outline Spine(float length, float wide)
    {
        float bend = _curve * length / 330;
        return new(
        [
            Knot.Sharp(new(30, -wide * 0.5f - 3)), new(new(length * 0.16f, -wide * 0.9f - bend * 0.3f)),
            Knot.Sharp(new(length * 0.4f, -wide * 0.95f - bend * 0.66f)),
            new(new(length * 0.16f, -wide * 0.45f - bend * 0.28f)), Knot.Sharp(new(30, -wide * 0.1f)),
        ]);
    }
}
