namespace Orvo.Art;

using System.Numerics;
using SkiaSharp;

/// <summary>Somebody on a card. The figure's own space has the base of the neck at (0, 0) and the middle of the head about 96 above it.</summary>
abstract class Figure(CardLook card) : ICardSubject
{
    static readonly SKColor[] skins = Colours("F0C7A4 D9A07A B97A55 8A5638 5F3A2A");
    static readonly SKColor[] hair = Colours("2B1D1A E8E2D6 7A2E1E 1A2030 C98A3A");

    public Setting Setting => Setting.Land;

    protected CardLook Card => card;
    protected RandomStream Random { get; } = new(card.Seed, "figure");

    /// <summary>For what somebody keeps on every card: skin, hair, helmet.</summary>
    protected RandomStream Person { get; } = new(card.Person, "person");

    protected Painter Painter { get; private set; } = null!;

    /// <summary>1 = looks to the viewer's right, −1 = to the left. Poses are written for 1 and mirrored.</summary>
    protected float Facing { get; private set; }

    /// <summary>What the card shows, in card units.</summary>
    protected SKRect Room { get; private set; }

    protected Vector2 Neck { get; set; } = new(300, 424);
    protected float Scale { get; set; } = 1.3f;

    public void Draw(Stage stage, SKRect room)
    {
        Room = room;
        var palette = new Palette(card.Paint, SideColours.Of(card.Side));
        palette["skin"] = Person.Chance(0.08f) ? Tones.Hex("A9C0C9") : Person.Pick<SKColor>(skins);
        palette["hair"] = Person.Pick<SKColor>(hair);
        palette["glove"] = palette.Mix("under+10");
        Painter = new(stage, palette);
        Facing = Random.Sign();
        Painter.Turn = Facing * Random.Between(14, 28);
        Paint();
        var (closer, tilt) = Random.Index(8) switch { 0 => (1.1f, 0f), 1 => (0.95f, 0f), 2 => (1f, 4f), 3 => (1f, -4f), _ => (1f, 0f) };
        stage.View = Geometry.Place(Neck + new Vector2(0, (closer - 1) * 180), tilt, Scale * closer);
    }

    protected abstract void Paint();

    /// <summary>Any design whose name begins so: new ones in the files join by themselves.</summary>
    protected string Any(string prefix) => Random.Pick<string>(Designs.Starting(prefix));

    /// <summary>One of the designs name-1, name-2 …, another for each sister card.</summary>
    protected string Vary(string name)
    {
        var count = Designs.Count(name);
        var sister = name.Contains(card.Type) ? card.SisterOfType : card.Sister;
        return $"{name}-{1 + (sister + sister / count + (int)(RandomStream.Hash(name) % 7)) % count}";
    }

    /// <summary>One of the designs name-1, name-2 … that belongs to the person.</summary>
    protected string Own(string name)
    {
        var first = CardLook.All.FirstOrDefault(other => other.Person == card.Person) ?? card;
        return $"{name}-{1 + first.SisterOfType % Designs.Count(name)}";
    }

    /// <summary>A place of a pose, mirrored when the figure looks the other way.</summary>
    protected Vector2 At(float x, float y) => new(x * Facing, y);

    /// <summary>An angle of a pose, mirrored when the figure looks the other way.</summary>
    protected float Aim(float degrees) => Facing > 0 ? degrees : 180 - degrees;

    protected static SKColor[] Colours(string list) => [.. list.Split(' ').Select(Tones.Hex)];
}
