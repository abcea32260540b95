namespace Orvo.Art;

/// <summary>A squad: one of many in front, its comrades in the haze behind. Only the front one shines.</summary>
sealed class Squad(CardLook card, Func<CardLook, ICardSubject> recruit) : ICardSubject
{
    /// <summary>The build of the squad. Beasts are so broad that the first would hide the rest: it stands lower, and the others far behind it.</summary>
    readonly (float Size, float Down, float Apart, float Others) _build = card.Art == "beast" ? (0.76f, 150, 1.3f, 0.56f) : (0.86f, 66, 1.08f, 0.9f);

    /// <summary>The comrades: the place beside the leader in card units, size, fog and which of them stands there.</summary>
    static readonly (float X, float Y, float Size, float Fog, int Who)[] ranks =
    [
        (-172, -128, 0.72f, 0.6f, 0), (172, -128, 0.72f, 0.6f, 1), (0, -156, 0.66f, 0.68f, 1), (-126, -46, 0.86f, 0.38f, 1), (130, -46, 0.86f, 0.38f, 0),
    ];

    public Setting Setting => Setting.Land;

    public void Draw(Stage stage, SKRect room)
    {
        var comrades = new[] { "left", "right" }
            .Select(place => Stand(card with { Person = $"{card.Person} {place}", Seed = $"{card.Seed} {place}" }, room)).ToArray();
        var side = CardSkies.Of(card);
        float scale = Size(comrades[0].View) * _build.Size;
        foreach (var (x, y, size, fog, who) in ranks)
        {
            using var shadow = Brush.Shadow(side.Deep.Veil(0.8f), 6, 11);
            using var haze = Brush.Fogged(side.Fog.Mix(side.Deep, 0.2f).Veil(fog));
            var canvas = stage.Body.Canvas;
            canvas.SaveLayer(shadow);
            var at = new Vector2(x, y - (1 - _build.Others) * 130) * _build.Apart / scale;
            using (stage.Body.Within(Geometry.Place(at, scale: size * _build.Others)))
            {
                canvas.DrawPicture(comrades[who].Body, haze);
                FadeBelowBelt(stage.Body);
            }
            canvas.Restore();
        }
        foreach (var comrade in comrades)
            comrade.Dispose();
        using (var shadow = Brush.Shadow(SideColours.Of(card.Side).Deep, 0, 18))
        {
            stage.Body.Canvas.SaveLayer(shadow);
            recruit(card).Draw(stage, room);
            stage.Body.Canvas.Restore();
        }
        stage.View = Geometry.Place(new(300, stage.View.Translation.Y + _build.Down), scale: Size(stage.View) * _build.Size);
    }

    /// <summary>Lets figures fade below the belt. They have no legs, and those far behind end within the picture.</summary>
    static void FadeBelowBelt(Ink ink)
    {
        using var fade = Brush.Gradient(new(0, 300), new(0, 465), (Tones.White.Veil(0), 0), (Tones.White, 1));
        ink.Shaded(Outline.Box(-500, 300, 500, 700), fade, blend: SKBlendMode.DstOut);
    }

    LitSubject Stand(CardLook look, SKRect room)
    {
        using var alone = new Stage();
        recruit(look).Draw(alone, room);
        return alone.Finish();
    }

    static float Size(Matrix3x2 view) => MathF.Sqrt(view.GetDeterminant());
}
