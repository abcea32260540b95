/*
 * Turns the last letter of a path into an amount from 0 to 7, which chooses the heap, the shelf's
 * palette and how far the heap is raised. Crystals draws the heap alone on 200 by 200 units. Shelf
 * works in the recipe's own pixels and paints from back to front: wall, rays, glow, shelf, shadow,
 * heap, a dark veil on the left, grain. Both end in DrawHeap, whose offsets are units around the
 * heap's middle.
 */
namespace Orvo.Art;

/// <summary>Draws heaps of crystals and the shelves they lie on. The last letter of a pack's name says which of them it is.</summary>
static class ShopPicture
{
    /// <summary>The packs' letters, from the smallest to the largest.</summary>
    const string Sizes = "aebfcgdh";

    /// <summary>
    /// Indexed by amount, so it needs one entry for each letter of Sizes, and each must be a name
    /// that PosterColours knows.
    /// </summary>
    static readonly string[] Colours = ["steel", "green", "blue", "rose", "night", "amber", "violet", "red"];

    public static SKImage Crystals(Recipe recipe) => Layer.Draw(recipe.Width, recipe.Height, canvas =>
    {
        canvas.Scale(recipe.Width / 200f, recipe.Height / 200f);
        DrawHeap(canvas, new(100, 116), 0.94f, Amount(recipe.Path));
    });

    public static SKImage Shelf(Recipe recipe) => Layer.Draw(recipe.Width, recipe.Height, canvas =>
    {
        float width = recipe.Width, height = recipe.Height;
        int amount = Amount(recipe.Path);
        var look = PosterColours.Of(Colours[amount]);
        using (var wall = Brush.Gradient(Vector2.Zero, new(width, height), (look.Deep, 0), (look.Deep.Mix(look.Mid, 0.5f), 0.55f),
            (look.Mid.Mix(look.Hot, 0.2f), 1)))
            canvas.DrawRect(0, 0, width, height, wall);
        var ink = new Ink(canvas);
        var heap = new Vector2(width * 0.78f, height * 0.56f);
        Scenery.Rays(ink, new(recipe.Path, "rays"), heap, width, look.Rim, 14);
        using (var light = Brush.Radial(heap, height * 0.62f, SKBlendMode.Screen, (look.Hot.Veil(0.6f), 0), (look.Hot.Veil(0.2f), 0.5f), (look.Hot.Veil(0), 1)))
            canvas.DrawCircle(heap, height * 0.62f, light);
        using (var shelf = Brush.Gradient(new(0, height * 0.74f), new(0, height), (look.Mid, 0), (look.Deep, 0.5f), (look.Deep.Darker(0.4f), 1)))
            canvas.DrawRect(0, height * 0.76f, width, height, shelf);
        ink.Flat(Outline.Box(0, height * 0.755f, width, height * 0.765f), look.Rim.Veil(0.6f));
        // The heaps reach this far below their middle.
        float scale = height / 230, down = amount switch { 0 or 1 => 46, 2 or 3 => 62, 4 or 5 => 66, _ => 76 } * scale;
        // Raising the middle by down sets the lowest crystals on the ground: for amount 2 the side
        // crystals lie at 22 and are 80 high, so they end at 22 + 40 = 62.
        float ground = height * 0.84f;
        ink.Flat(Outline.Oval(heap.X, ground, 84 * scale, 11 * scale), Tones.Night.Veil(0.7f), 9);
        DrawHeap(canvas, new(heap.X, ground - down), scale, amount);
        using (var text = Brush.Gradient(Vector2.Zero, new(width * 0.62f, 0), (look.Deep.Veil(0.85f), 0), (look.Deep.Veil(0.55f), 0.6f),
            (look.Deep.Veil(0), 1)))
            canvas.DrawRect(0, 0, width * 0.62f, height, text);
        Finish.Grain(canvas, new(0, 0, width, height), 0.1f);
    });

    /// <summary>
    /// A trailing _s is cut off first, so a path ending in d or in d_s gives index 6, which is
    /// violet. Case does not matter, and a letter outside Sizes gives -1, raised to 0. Something
    /// must stand before the suffix, since name[^1] needs a character.
    /// </summary>
    static int Amount(string path)
    {
        string name = path.EndsWith("_s", StringComparison.Ordinal) ? path[..^2] : path;
        return Math.Max(0, Sizes.IndexOf(name[^1], StringComparison.OrdinalIgnoreCase));
    }

    static void DrawHeap(SKCanvas canvas, Vector2 at, float scale, int amount)
    {
        var crystal = VectorShape.Find("picture/crystal")!;
        void Put(float x, float y, float size, float lean)
        {
            // The move comes before the turn so that the crystal leans about its own middle, and
            // Restore keeps its lean from the next one.
            canvas.Save();
            canvas.Translate(at.X + x * scale, at.Y + y * scale);
            canvas.RotateDegrees(lean);
            canvas.Scale(scale);
            crystal.Draw(canvas, SKRect.Create(-size / 2, -size / 2, size, size), Tones.White);
            canvas.Restore();
        }
        // The largest heap is that of amount 6 with three big crystals behind the chest, so they
        // must be drawn before it.
        if (amount == 7)
        {
            Put(-54, -34, 86, -22);
            Put(54, -34, 86, 22);
            Put(0, -62, 104, 0);
        }
        if (amount >= 6)
            VectorShape.Find("picture/chest")!.Draw(canvas, SKRect.Create(at.X - 62 * scale, at.Y - 58 * scale, 124 * scale, 124 * scale), Tones.White);
        (float X, float Y, float Size, float Lean)[] places = amount switch
        {
            0 => [(0, -2, 100, 8)],
            1 => [(-26, 6, 84, -14), (26, -4, 100, 10)],
            2 => [(0, -12, 108, 0), (-40, 22, 80, -20), (40, 22, 80, 20)],
            3 => [(0, -30, 104, 2), (-44, 8, 84, -20), (44, 8, 84, 20), (0, 26, 76, 4)],
            4 => [(0, -36, 110, 0), (-52, 0, 84, -24), (52, 0, 84, 24), (-26, 28, 78, -10), (28, 28, 78, 12)],
            5 => [(-30, -42, 88, -8), (28, -44, 94, 9), (-62, 2, 78, -26), (62, 4, 78, 26), (0, -4, 96, 0), (-32, 32, 70, -12), (32, 32, 70, 14)],
            _ => [(-52, 34, 66, -24), (54, 34, 66, 24), (0, 44, 70, 3), (-28, 52, 52, -70), (30, 54, 50, 66)],
        };
        // Later places cover earlier ones. The default row serves both 6 and 7 and lies in front
        // of the chest.
        foreach (var (x, y, size, lean) in places)
            Put(x, y, size, lean);
    }
}
