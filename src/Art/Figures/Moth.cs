namespace Orvo.Art;

using System.Numerics;
using SkiaSharp;

/// <summary>Moth folk wear their wings as cloaks. The variant names the wings' outline.</summary>
sealed class Moth(CardLook card) : Figure(card)
{
    static readonly SKColor[] furs = Colours("E9DCC4 C98F5A 6F6480 D8D8E0");

    protected override void Paint()
    {
        Neck = new(300, 440);
        Scale = 1.1f;
        Painter.Turn *= 0.7f;
        var palette = Painter.Palette;
        palette["fur"] = furs[(Card.Sister + (int)Card.Side) % furs.Length];
        palette["wing"] = palette["armour"].Mix(palette["fur"], 0.25f);
        palette["glove"] = palette.Mix("fur-45");
        var wing = Vary("wing-" + Card.Variant);
        foreach (var side in (ReadOnlySpan<int>)[-1, 1]) Painter.Draw(wing, Matrix3x2.CreateScale(side, 1));
        Painter.Draw(Vary("moth-body"));
        Painter.Draw(Vary("feelers"), Painter.Turn * 0.2f, -120);
        Painter.Draw(Vary("moth-ruff"));
        Painter.Draw(Vary("moth-head"), Painter.Turn * 0.2f, -120, Random.Between(-3, 3), 1.05f);
        Painter.Stage.Shine(new(0, -120), 100, palette["glow"], 0.2f);
        new BladeDance(new(Painter, "fur"), Facing, new(104, 74)).Draw(new Vossel(Painter, Card.Weapon, Random), Random);
    }
}
