namespace Orvo.Art;

/// <summary>One of the moth folk: four wings, a ruff and feelers. The variant names the outline of the upper wings.</summary>
sealed class Moth(CardLook card) : PosedFigure(card)
{
    static readonly SKColor[] furs = Colours("E9DCC4 C98F5A 6F6480 D8D8E0");

    /// <summary>
    /// The ways to carry the wings: spread, lifted, worn as a cloak, turned aside. Degrees by which the wing behind and the one in
    /// front are lowered, and their widths.
    /// </summary>
    static readonly (float Back, float BackWidth, float Front, float FrontWidth)[] carriages =
        [(4, 0.94f, 4, 0.94f), (-10, 1.04f, -10, 1.04f), (34, 0.84f, 34, 0.84f), (-4, 1.05f, -12, 0.8f)];

    protected override Build Prepare()
    {
        Painter.Turn *= 0.8f;
        Palette["fur"] = furs[Card.Choose("fur", furs.Length, IsPosedAlike)];
        Palette["wing"] = Palette.Mix(Random.Pick("armour~25fur", "cloth+12", "trim~30cloth"));
        Palette["glove"] = Palette.Mix("fur-25");
        return new(BladePoses, new("fur", new(84, 62), 0.9f, 0.92f), 470, 1);
    }

    protected override bool IsPosedAlike(CardLook other) => other.Art == Card.Art;

    protected override void DrawBody()
    {
        var carriage = carriages[Card.Choose("carriage", carriages.Length, IsPosedAlike)];
        DrawWings(Facing, carriage.Front, carriage.FrontWidth);
        DrawWings(-Facing, carriage.Back, carriage.BackWidth);
        Painter.Draw(Vary("moth-body"), Matrix3x2.CreateScale(0.86f, 1));
        Painter.Draw(Vary("moth-ruff"));
    }

    void DrawWings(float side, float lowered, float width)
    {
        Matrix3x2 Hinge(float degrees) => Geometry.Place(new(20, 20), degrees, 1.16f) * Matrix3x2.CreateScale(side * width, 1);
        Painter.Draw(Vary("hindwing"), Hinge(lowered * 0.4f));
        Painter.Draw(Vary("wing-" + Card.Variant), Hinge(lowered));
    }

    protected override void DrawHead()
    {
        var place = Geometry.Place(new(Painter.Turn * 0.2f, -118), scale: 1.18f);
        Painter.Draw(Vary("feelers"), Matrix3x2.CreateScale(0.84f) * place);
        Painter.Draw(Vary("moth-head"), place);
        Painter.Stage.Shine(place.Translation, 100, Palette["glow"], 0.2f);
    }
}
