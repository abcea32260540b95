namespace Orvo.Art;

using System.Numerics;
using SkiaSharp;

/// <summary>Hunters, tuskers and serpents. They fill the card and need no weapon.</summary>
sealed class Beast(CardLook card) : Figure(card)
{
    static readonly SKColor[] light = Colours("5E8CA8 D8D2C0 4C9A8C"), dark = Colours("4A3446 8C2E2A 3A3036"), neutral = Colours("9A8458 7A8A74 A86A42");

    protected override void Paint()
    {
        Scale = 1.08f;
        Neck = new(300, 400);
        var hides = Card.Side switch { Side.Light => light, Side.Dark => dark, _ => neutral };
        Painter.Palette["hide"] = hides[Card.SisterOfType % hides.Length];
        switch (Card.Variant)
        {
            case "hunter":
                Painter.Draw(Vary("hunter-mane"));
                Painter.Draw(Vary("hunter-horns"));
                Painter.Draw(Vary("hunter-head"), 0, -20);
                break;
            case "serpent":
                Painter.Draw($"serpent-{1 + Card.SisterOfType % Designs.Count("serpent")}", Matrix3x2.CreateScale(Facing, 1));
                break;
            default:
                Painter.Turn *= 0.6f;
                Painter.Draw($"tusker-{1 + Card.SisterOfType % Designs.Count("tusker")}");
                break;
        }
        if (Card.Wide > 1) BecomeGiant();
    }

    /// <summary>Fills its places behind a crest of land; soldiers there show how large it is.</summary>
    void BecomeGiant()
    {
        Scale = Math.Clamp(Room.Width / 600, 0.94f, 1.28f);
        Neck = new(300, Room.Bottom - 100 - 210 * Scale);
        const int soldiers = 9;
        var ink = Painter.Stage.Front;
        var colours = SideColours.Of(Card.Side);
        ink.Flat(Outline.Parse("-700,210! -420,214 -200,226 0,222 220,228 430,212 700,216! 700,600! -700,600!"), colours.Deep.Mix(colours.Mid, 0.35f));
        for (var i = 0; i < soldiers; i++)
        {
            float x = -400 + 800 * (i + Random.Between(0.2f, 0.8f)) / soldiers, ground = Random.Between(230, 240), height = Random.Between(38, 44);
            var shape = VectorShape.Find(i % 3 == 1 ? "scenery/soldier" : "scenery/lancer")!;
            shape.Draw(ink.Canvas, SKRect.Create(x - height / 4, ground - height, height / 2, height), colours.Deep);
        }
    }
}
