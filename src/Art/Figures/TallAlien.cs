/*
 * Sets the skin and glove colours in Prepare, before Paint draws anything, and hands over the
 * poses and sleeves. Weapons whose name starts with VOSSEL take poses by their blades, all others
 * the staff poses.
 */
namespace Orvo.Art;

/// <summary>A tall-skulled star counter or salt trader. The variant names what they wear, or grow, on their heads.</summary>
sealed class TallAlien(CardLook card) : PosedFigure(card)
{
    protected override Build Prepare()
    {
        Palette["skin"] = OfSide("58B7A6 E08A6A 8C7FD0", "C85A78 8A5BB0 D98A4A", "C9A15A 7FA36B B06A7C");
        Palette["glove"] = Palette.Mix("skin-10");
        string poses = Card.Weapon.StartsWith("VOSSEL", StringComparison.Ordinal) ? BladePoses : "staff";
        return new(poses, new("sleeve", new(124, 76), 0.8f, 1), 466, 1.12f);
    }

    /// <summary>
    /// TakePose compares only cards with the same Art, so this lets them share one choice of poses
    /// across their types.
    /// </summary>
    protected override bool IsPosedAlike(CardLook other) => true;

    protected override string Held(Arm arm) => Fitting("staff");

    protected override void DrawBody()
    {
        Painter.Draw(Vary("tall-mantle"));
        Painter.Draw("tall-neck");
    }

    protected override void DrawHead()
    {
        // Picked once, so that the parts behind and before the skull belong to the same design.
        string headgear = Vary("tall-" + Card.Variant);
        var place = Geometry.Place(new(Painter.Turn * 0.12f, -150));
        Painter.DrawIfAny(headgear + "-back", place);
        Painter.Draw(Vary("tall-skull"), place);
        Painter.DrawIfAny(headgear, place);
        Painter.Stage.Shine(place.Translation, 110, Palette["glow"], 0.18f);
    }
}
