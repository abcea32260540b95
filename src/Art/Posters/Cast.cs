namespace Orvo.Art;

/// <summary>Sets the subjects of cards into larger pictures, in the light of that picture.</summary>
/// <param name="look">The picture's own sky and rim colours.</param>
sealed class Cast(SKCanvas canvas, SKSizeI size, SideColours look)
{
    static readonly SKRect room = new(0, 0, 600, 800);

    /// <param name="at">The place of the middle of the card's picture, in pixels.</param>
    /// <param name="height">The height of the whole card's picture, in pixels.</param>
    /// <param name="fog">The distance: 0 is near, 1 lost in the sky.</param>
    public void Draw(CardLook card, Vector2 at, float height, float fog = 0)
    {
        using var stage = new Stage();
        CardSubjects.For(card).Draw(stage, room);
        using var lit = stage.Finish();
        float unit = height / room.Height;
        // Machines fill the lower half of their card, people the upper.
        if (card.Kind == "vehicle")
            at.Y -= height * 0.16f;
        var middle = new Vector2(room.MidX, room.MidY) + stage.Aside * new Vector2(1, 0.6f);
        var place = Matrix3x2.CreateTranslation(-middle) * Matrix3x2.CreateScale(unit) * Matrix3x2.CreateTranslation(at);
        if (fog <= 0)
        {
            lit.Draw(canvas, size, place, look);
            return;
        }
        using var far = Layer.Draw(size.Width, size.Height, layer => lit.Draw(layer, size, place, look));
        using var veil = Brush.Fogged(look.Fog.Mix(look.Deep, 0.3f).Veil(fog));
        canvas.DrawImage(far, 0, 0, Layer.Smooth, veil);
    }
}
