/*
 * Builds a fighter from the two halves of the variant and from seeded random picks. The body is
 * painted from back to front: second blade, cloak, streamer, torso, chest, neck and collar. The
 * picks share one random stream, so an added or moved pick also changes those after it.
 */
namespace Orvo.Art;

/// <summary>A masked blade fighter. The variant names the helmet and the pose.</summary>
sealed class Duellist(CardLook card) : PosedFigure(card)
{
    /// <summary>
    /// The variant must contain a slash, or the index fails.
    /// </summary>
    string PoseName => Card.Variant.Split('/')[1];

    protected override Build Prepare() =>
        new(PoseName, new(Random.Pick("plated", "lames", "sleeve", "wrapped"), new(122, 68)), 424, 1.26f, Any("shoulder-"));

    protected override bool IsPosedAlike(CardLook other) => other.Variant.EndsWith(PoseName, StringComparison.Ordinal);

    protected override void DrawBody()
    {
        if (Vossel.Count > 1)
            CrossSecondBlade();
        var behind = Matrix3x2.CreateScale(-Facing, 1);
        if (Random.Chance(0.7f))
            Painter.Draw(Any("cloak-"), behind);
        if (Random.Chance(0.4f))
            Painter.Draw(Vary("streamer"), behind);
        Painter.Draw(Card.Races.Contains("Femal") ? "torso-slender" : "torso");
        Painter.Draw(Any("chest-"));
        Painter.Draw("neck");
        Painter.Draw(Any("collar-"));
    }

    protected override void DrawHead()
    {
        // The helmet's number comes from the person's first card, while the mark below varies by
        // card.
        Painter.Draw(Own("helmet-" + Card.Type), Facing * 4, -96, 0, 1.05f);
        if (Card.Type is not ("hooded" or "brim"))
            Painter.Draw(Vary("helmet-mark"));
        Painter.Stage.Shine(new(10 * Facing, -90), 90, Palette["glow"], 0.25f);
    }

    /// <summary>Draws the second blade, which rises behind the shoulder that the first one leaves free.</summary>
    void CrossSecondBlade()
    {
        // Throws if the pose has no arm with a blade, so poses for more than one blade need one.
        var first = Pose.Arms.First(arm => arm.Task == "blade");
        var second = new Arm("blade", default, new(44, 24), -67, Flipped: false, Behind: true);
        // Looks at a point 300 units along the first blade. If that lies right of the middle, the
        // second blade is mirrored to lean left, at 247 degrees instead of -67.
        Vossel.Draw((first.Hand + Geometry.Polar(first.Angle, 300)).X > 0 ? second.Mirrored : second);
    }
}
