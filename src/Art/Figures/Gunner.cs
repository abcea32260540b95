/*
 * Dresses somebody with a gun, whose type decides the poses and whether a poncho is possible.
 * Prepare settles the poncho and DrawBody reads it, so Prepare has to run first. The head is
 * either a closed helmet or a face with a hat.
 */
namespace Orvo.Art;

/// <summary>Somebody with a gun and, mostly, a hat. The variant names both.</summary>
sealed class Gunner(CardLook card) : PosedFigure(card)
{
    static readonly string[] covers = ["goggles", "visor", "monocle", "breather", "scarf", ""];

    bool _poncho;

    string Headgear => Card.Variant.Split('/')[1];

    protected override Build Prepare()
    {
        // A pistol card skips the chance and so takes no number from the stream here.
        _poncho = Card.Type != "pistol" && Random.Chance(0.2f);
        Palette["glove"] = Palette.Mix("trim-25");
        string poses = Card.Type != "pistol" ? "rifle" : Card.Weapon.Contains("AND_BLASTER") ? "blade-and-pistol" : "pistol";
        var arms = new Arms(Random.Pick("coat", "sleeve", "wrapped", "coat"), new(120, 70), 0.92f);
        // A poncho leaves out the shoulder pieces; without one they are still left out three times
        // in ten.
        return new(poses, arms, 424, 1.24f, _poncho || Random.Chance(0.3f) ? null : Any("shoulder-"));
    }

    /// <summary>
    /// Compares two yes-or-no answers: cards are alike when both are pistols or neither is.
    /// </summary>
    protected override bool IsPosedAlike(CardLook other) => other.Type == "pistol" == (Card.Type == "pistol");

    /// <summary>
    /// A design made for this very weapon wins; otherwise the type names a general one. The arm
    /// makes no difference.
    /// </summary>
    protected override string Held(Arm arm) => Designs.Exists("gun-" + Card.Weapon) ? "gun-" + Card.Weapon : Card.Type;

    protected override void DrawBody()
    {
        // Drawn before the jacket so that it lies behind, and flipped to suit the way the figure
        // looks.
        if (!_poncho && Random.Chance(0.6f))
            Painter.Draw(Random.Chance(0.4f) ? "pack" : Any("cloak-"), Matrix3x2.CreateScale(-Facing, 1));
        if (Random.Chance(0.3f))
            Painter.Draw(Vary("streamer"), Matrix3x2.CreateScale(-Facing, 1));
        Painter.Draw(_poncho ? "poncho" : Any("jacket-"));
        if (!_poncho && Random.Chance(0.5f))
            Painter.Draw("bandolier");
        Painter.Draw("neck");
        Painter.Draw(Random.Pick("collar-cowl", "collar-scarf", "collar-ring", "collar-scarf"));
    }

    protected override void DrawHead()
    {
        // Any other headgear must start with "hat-", as those four characters are cut off
        // unchecked: "hat-brim" gives "brim", and "hat-" alone gives bare hair.
        if (Headgear.StartsWith("helmet-", StringComparison.Ordinal))
            Painter.Draw(Own(Headgear), Facing * 4, -96, 0, 1.03f);
        else
            new Face(Person, Card.Races, Headgear["hat-".Length..], covers).Draw(Painter, Facing * 4, -96, 1.06f);
    }
}
