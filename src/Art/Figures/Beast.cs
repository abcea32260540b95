namespace Orvo.Art;

/// <summary>A beast: a hunter, tusker or serpent. Each is one design that fills the card.</summary>
sealed class Beast(CardLook card) : Figure(card)
{
    protected override void Paint()
    {
        Palette["hide"] = OfSide("5E8CA8 D8D2C0 4C9A8C", "4A3446 8C2E2A 3A3036", "9A8458 7A8A74 A86A42");
        Palette["glove"] = Palette["hide"];
        if (Card.Variant == "tusker")
            Painter.Turn *= 0.6f;
        Painter.Draw(Card.Kind == "stack" ? Card.Variant + "-herd" : Fitting(Card.Variant));
        Painter.Stage.View = Geometry.Place(new(300, 400), Card.Kind == "stack" ? 0 : Facing * -4, 1.06f);
        if (Card.Wide > 1)
            BecomeGiant();
    }

    /// <summary>Lets the beast fill its places behind a crest of land, where soldiers show how large it is.</summary>
    void BecomeGiant()
    {
        float scale = Math.Clamp(Room.Width / 600, 1.02f, 1.28f);
        Painter.Stage.View = Geometry.Place(new(300, Room.Bottom - 110 - 270 * scale), scale: scale);
        const int soldiers = 9;
        var ink = Painter.Stage.Front;
        var colours = SideColours.Of(Card.Side);
        ink.Flat(Outline.Parse("-700,270! -420,274 -200,286 0,282 220,288 430,272 700,276! 700,700! -700,700!"), colours.Deep.Mix(colours.Mid, 0.35f));
        for (int i = 0; i < soldiers; i++)
        {
            float x = -400 + 800 * (i + Random.Between(0.2f, 0.8f)) / soldiers, ground = Random.Between(290, 300), height = Random.Between(38, 44);
            var shape = VectorShape.Find(i % 3 == 1 ? "scenery/soldier" : "scenery/lancer")!;
            shape.Draw(ink.Canvas, SKRect.Create(x - height / 4, ground - height, height / 2, height), colours.Deep);
        }
    }
}
