namespace Orvo.Art;

using System.Numerics;
using SkiaSharp;

/// <summary>One of many in front, its comrades in the haze behind. Only the front one shines.</summary>
sealed class Squad(CardLook card, Func<CardLook, ICardSubject> recruit) : ICardSubject
{
    /// <summary>Beasts are so broad that the first would hide the rest.</summary>
    readonly float smaller = card.Art == "beast" ? 0.68f : 0.84f;

    /// <summary>Place beside the leader in card units, size, fog and which of the comrades stands there.</summary>
    static readonly (float X, float Y, float Size, float Fog, int Who)[] ranks =
    [
        (-172, -128, 0.72f, 0.6f, 0), (172, -128, 0.72f, 0.6f, 1), (0, -156, 0.66f, 0.68f, 1), (-126, -46, 0.86f, 0.32f, 1), (130, -46, 0.86f, 0.32f, 0),
    ];

    public Setting Setting => Setting.Land;

    public void Draw(Stage stage, SKRect room)
    {
        var comrades = new[] { "left", "right" }.Select(place => Stand(card with { Person = $"{card.Person} {place}", Seed = $"{card.Seed} {place}" }, room)).ToArray();
        var side = CardSkies.Of(card);
        var scale = Size(comrades[0].View) * smaller;
        foreach (var (x, y, size, fog, who) in ranks)
        {
            using var shadow = Brush.Shadow(side.Deep.Veil(0.8f), 6, 11);
            using var haze = Brush.Fogged(side.Fog.Mix(side.Deep, 0.2f).Veil(fog));
            var canvas = stage.Body.Canvas;
            canvas.SaveLayer(shadow);
            using (stage.Body.Within(Geometry.Place(new Vector2(x, y) / scale, scale: size))) canvas.DrawPicture(comrades[who].Body, haze);
            canvas.Restore();
        }
        foreach (var comrade in comrades) comrade.Dispose();
        recruit(card).Draw(stage, room);
        stage.View = Geometry.Place(new(300, stage.View.Translation.Y + (card.Art == "beast" ? 110 : 74)), scale: Size(stage.View) * smaller);
    }

    LitSubject Stand(CardLook look, SKRect room)
    {
        using var alone = new Stage();
        recruit(look).Draw(alone, room);
        return alone.Finish();
    }

    static float Size(Matrix3x2 view) => MathF.Sqrt(view.GetDeterminant());
}
