/*
 * Turns a card's look into a picture of any pixel size. Draw fits a scene measured in units to the
 * pixels, lets the subject from CardSubjects draw itself onto a stage, then paints backdrop, lit
 * subject, dust, vignette and grain in that order. The stage is filled and finished before the
 * canvas is painted, because the backdrop also takes stage.Aside from it.
 */
namespace Orvo.Art;

/// <summary>Draws cards in all sizes and proportions.</summary>
static class CardPictures
{
    /// <summary>The code and outlines that cards depend on.</summary>
    public static readonly string[] Sources =
    [
        "src/Art/Drawing", "src/Art/Cards", "src/Art/Figures", "src/Art/Machines", "src/Art/Icons",
        "assets/Art/designs", "assets/Art/poses.txt", "assets/Art/machines", "assets/Art/shapes/Scenery.txt", CardLook.Table,
    ];

    public static SKImage Draw(CardLook card, int width, int height)
    {
        // The usual card is 600 × 800. Narrower ones show its middle, others get more sky, never a stretched figure.
        float unit = Math.Min(height / 800f, width / 560f);
        // The visible part of the scene in units, centred on (300, 400) and at least 560 × 800.
        // For 700 × 1000 pixels the unit is 1.25 and x runs from 20 to 580; 1400 × 1000 keeps that
        // unit but shows 1120 units across.
        var room = SKRect.Create(300 - width / unit / 2, 400 - height / unit / 2, width / unit, height / unit);
        var place = Matrix3x2.CreateTranslation(-room.Left, -room.Top) * Matrix3x2.CreateScale(unit);
        var colours = SideColours.Of(card.Side);
        var sky = CardSkies.Of(card);
        var subject = CardSubjects.For(card);
        using var stage = new Stage();
        subject.Draw(stage, room);
        using var lit = stage.Finish();
        return Layer.Draw(width, height, canvas =>
        {
            var ink = new Ink(canvas);
            var random = new RandomStream(card.Seed, "backdrop");
            using (ink.Within(place)) new CardBackdrop(ink, random, sky, room).Draw(subject.Setting, card.Rarity, stage.Aside);
            lit.Draw(canvas, new(width, height), place, colours, veil: () =>
            {
                using (ink.Within(place)) FadeFoot(canvas, room, colours, subject.Setting == Setting.Land ? 1 : 0.8f);
            });
            using (ink.Within(place))
            {
                Finish.Dust(ink, random, room with { Top = room.Top + 80 }, colours.DiscLight);
                Finish.Vignette(canvas, room, colours.Deep, 0.5f);
                Finish.Grain(canvas, room);
            }
        });
    }

    /// <summary>Darkens the foot of a card, over which the game writes numbers.</summary>
    static void FadeFoot(SKCanvas canvas, SKRect room, SideColours colours, float strength)
    {
        float top = room.Bottom - 260;
        // With a strength of 0.8 the veil grows from 0 at the top to 0.24 halfway and 0.704 at the
        // bottom edge.
        using var fade = Brush.Gradient(new(0, top), new(0, room.Bottom), (colours.Deep.Veil(0), 0), (colours.Deep.Veil(0.3f * strength), 0.5f),
            (colours.Deep.Veil(0.88f * strength), 1));
        canvas.DrawRect(room with { Top = top }, fade);
    }
}
