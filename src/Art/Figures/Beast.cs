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
                Painter.Draw($"tusker-{1 + Card.SisterOfType % Designs.Count("tusker")}");
                break;
        }
    }
}
