/*
 * Paints in units of 640 by 240 that are stretched to the recipe's size: a ribbon and leaves
 * mirrored about x 320, then a glow and two discs, then one league icon on top. Later shapes cover
 * earlier ones, so the order of the calls matters.
 */
namespace Orvo.Art;

/// <summary>Draws the emblem of an event on a ribbon that leaves both sides free for its name.</summary>
static class EventLogo
{
    public static SKImage Draw(Recipe recipe) => Layer.Draw(recipe.Width, recipe.Height, canvas =>
    {
        canvas.Scale(recipe.Width / 640f, recipe.Height / 240f);
        var ink = new Ink(canvas);
        var look = PosterColours.Of(recipe.Word(0, PosterColours.Names));
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            ink.Shape(Outline.Parse("0,-30! 190,-36 270,-22! 244,6! 272,34! 190,24 0,34!").Map(point => new(320 + point.X * side, 132 + point.Y)), look.Mid);
            // The leaves fan out in steps of 17 degrees. The left angle is 180 minus the right
            // one, so -16 on the right becomes 196 on the left.
            for (int i = 0; i < 4; i++)
                ink.Shape(Outline.Leaf(new(320 + side * 44, 118), side > 0 ? -16 - i * 17 : 196 + i * 17, 132 - i * 14, 24), look.Hot.Darker(i * 0.12f));
        }
        var centre = new Vector2(320, 118);
        ink.Flat(Outline.Circle(320, 118, 74), look.Hot.Veil(0.5f), 18, SKBlendMode.Plus);
        ink.Shape(Outline.Circle(320, 118, 66), look.Hot);
        ink.Shape(Outline.Circle(320, 118, 54), look.Deep.Lighter(0.06f), contact: 0);
        string[] icons = VectorShape.Names.Where(name => name.StartsWith("league/", StringComparison.Ordinal)).ToArray();
        VectorShape.Find(new RandomStream(recipe.Path, "emblem").Pick<string>(icons))!.Draw(canvas, SKRect.Create(centre.X - 36, centre.Y - 36, 72, 72),
            look.Rim);
    });
}
