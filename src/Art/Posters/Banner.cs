namespace Orvo.Art;

/// <summary>
/// Draws a wide picture with room for text on the left: a hero before a disc, cropped by the edge, friends and things behind. The
/// recipe names the colours, then cards, ships or small pictures, the hero first.
/// </summary>
static class Banner
{
    static readonly SKRect room = new(0, 0, 960, 360);
    static readonly Vector2 disc = new(690, 176);

    /// <summary>The places of the friends, left and right behind the hero.</summary>
    static readonly (Vector2 At, float Height)[] friends = [(new(520, 286), 440), (new(884, 286), 440), (new(944, 250), 360)];
    static readonly (Vector2 At, float Size)[] things = [(new(528, 264), 108), (new(846, 90), 84), (new(872, 274), 116), (new(540, 84), 76)];
    static readonly (Vector2 At, float Size)[] nearThings = [(new(572, 268), 92), (new(812, 66), 78), (new(814, 282), 84), (new(566, 62), 70)];

    public static SKImage Draw(Recipe recipe) => Layer.Draw(recipe.Width, recipe.Height, canvas =>
    {
        // Short ones show the hero and little of the text side.
        float unit = recipe.Height / room.Height;
        float left = recipe.Width < recipe.Height * 2 ? disc.X - recipe.Width / unit / 2 : 0;
        canvas.Translate(-left * unit, 0);
        var look = PosterColours.Of(recipe.Word(0, PosterColours.Names));
        var ink = new Ink(canvas);
        canvas.Scale(unit);
        DrawSky(ink, look, recipe.Path);
        canvas.ResetMatrix();
        Vector2 Pixels(Vector2 at) => new((at.X - left) * unit, at.Y * unit);
        DrawHeroes(new(canvas, new(recipe.Width, recipe.Height), look), recipe, canvas, Pixels, unit, look);
        DrawThings(canvas, recipe, left > 0 ? nearThings : things, Pixels, unit);
        canvas.Translate(-left * unit, 0);
        canvas.Scale(unit);
        DrawVeils(ink, look, text: left == 0);
    });

    static void DrawSky(Ink ink, SideColours look, string path)
    {
        using (var sky = Brush.Gradient(Vector2.Zero, new(room.Right, room.Bottom * 0.4f), (look.Deep, 0), (look.Deep.Mix(look.Mid, 0.6f), 0.45f),
            (look.Mid, 0.75f), (look.Mid.Mix(look.Deep, 0.25f), 1)))
            ink.Canvas.DrawPaint(sky);
        var random = new RandomStream(path, "backdrop");
        new Haze(look.Hot, new(0.003f, 0.006f), random.Index(90), 2.8f, -1.35f).Draw(ink.Canvas, new(740, 150), new(460, 280));
        for (int i = 0; i < 90; i++)
        {
            using var star = Brush.Fill(look.Rim.Veil(random.Between(0.2f, 0.8f)));
            ink.Canvas.DrawCircle(random.Between(0, 960), random.Between(0, 360), random.Between(0.5f, 1.8f), star);
        }
        Scenery.Disc(ink, disc, 148, look);
        Scenery.Rays(ink, random, disc, 900, look.Rim, 14);
    }

    static void DrawHeroes(Cast cast, Recipe recipe, SKCanvas canvas, Func<Vector2, Vector2> pixels, float unit, SideColours look)
    {
        string[] names = recipe.Words.Length > 1 ? recipe.Words[1..] : [AnyHero(recipe.Path)];
        string[] people = names.Skip(1).Where(name => char.IsDigit(name[0])).ToArray();
        for (int i = people.Length - 1; i >= 0; i--)
            cast.Draw(CardLook.Of(people[i]), pixels(friends[i].At), friends[i].Height * unit, 0.26f);
        string[] ships = names.Where(name => name.StartsWith("ship/", StringComparison.Ordinal)).ToArray();
        for (int i = ships.Length - 1; i >= 0; i--)
        {
            var (at, width) = i == 0 ? (new Vector2(704, 216), 540f) : (new Vector2(i == 1 ? 566 : 860, i == 1 ? 76 : 92), 210f);
            DrawShip(canvas, ships[i], pixels(at), width * unit, i == 0 ? 0 : 0.4f, look);
        }
        if (char.IsDigit(names[0][0]))
            cast.Draw(CardLook.Of(names[0]), pixels(new(700, 268)), 520 * unit);
    }

    static string AnyHero(string path) =>
        new RandomStream(path, "hero").Pick<string>([.. CardLook.All.Where(card => card.Kind == "character" && card.Rarity >= 3).Select(card => card.Id)]);

    static void DrawThings(SKCanvas canvas, Recipe recipe, (Vector2 At, float Size)[] places, Func<Vector2, Vector2> pixels, float unit)
    {
        string[] names = recipe.Words.Where(word => word.StartsWith("picture/", StringComparison.Ordinal)).ToArray();
        for (int i = 0; i < names.Length; i++)
        {
            var middle = pixels(places[i].At);
            float size = places[i].Size * unit;
            VectorShape.Find(names[i])!.Draw(canvas, SKRect.Create(middle.X - size / 2, middle.Y - size / 2, size, size), Tones.White);
        }
    }

    static void DrawShip(SKCanvas canvas, string name, Vector2 at, float width, float fog, SideColours look)
    {
        using var ship = WarshipPicture.Draw(Recipes.Find(name + "_banner")! with { Width = (int)width, Height = (int)(width * 0.41f) });
        using var veil = Brush.Fogged(look.Mid.Veil(fog));
        canvas.DrawImage(ship, at.X - ship.Width / 2f, at.Y - ship.Height / 2f, Layer.Smooth, veil);
    }

    /// <summary>Darkens the ground under the text, along the game's slant, and the foot, where small lines stand.</summary>
    static void DrawVeils(Ink ink, SideColours look, bool text)
    {
        if (text)
        {
            var side = Outline.Polygon(new(0, 0), new(590, 0), new(430, 360), new(0, 360));
            using var veil = Brush.Gradient(Vector2.Zero, new(560, 0), (look.Deep.Darker(0.35f).Veil(0.96f), 0), (look.Deep.Darker(0.2f).Veil(0.84f), 0.6f),
                (look.Deep.Veil(0.1f), 1));
            ink.Shaded(side, veil);
        }
        using (var foot = Brush.Gradient(new(0, 270), new(0, 360), (look.Deep.Veil(0), 0), (look.Deep.Veil(0.75f), 1)))
            ink.Canvas.DrawRect(ink.Canvas.LocalClipBounds with { Top = 270 }, foot);
        Finish.Grain(ink.Canvas, ink.Canvas.LocalClipBounds, 0.1f);
    }
}
