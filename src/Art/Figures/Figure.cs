namespace Orvo.Art;

/// <summary>Somebody on a card. The figure's own space has the base of the neck at (0, 0) and the middle of the head about 96 above it.</summary>
abstract class Figure(CardLook card) : ICardSubject
{
    static readonly SKColor[] skins = Colours("F0C7A4 D9A07A B97A55 8A5638 5F3A2A");
    static readonly SKColor[] hair = Colours("2B1D1A E8E2D6 7A2E1E 1A2030 C98A3A");

    public Setting Setting => Setting.Land;

    protected CardLook Card => card;
    protected RandomStream Random { get; } = new(card.Seed, "figure");

    /// <summary>The random numbers for what somebody keeps on every card: skin, hair, helmet.</summary>
    protected RandomStream Person { get; } = new(card.Person, "person");

    protected Painter Painter { get; private set; } = null!;
    protected Palette Palette => Painter.Palette;

    /// <summary>The direction in which the figure looks: 1 to the viewer's right, −1 to the left.</summary>
    protected float Facing { get; private set; }

    /// <summary>The area that the card shows, in card units.</summary>
    protected SKRect Room { get; private set; }

    public void Draw(Stage stage, SKRect room)
    {
        Room = room;
        var palette = new Palette(card.Paint, SideColours.Of(card.Side));
        palette["skin"] = Person.Chance(0.08f) ? Tones.Hex("A9C0C9") : Person.Pick<SKColor>(skins);
        palette["hair"] = Person.Pick<SKColor>(hair);
        palette["glove"] = palette.Mix("armour~35trim");
        Painter = new(stage, palette);
        Facing = Random.Sign();
        Painter.Turn = Facing * Random.Between(16, 30);
        Paint();
        // Without it dark armour sinks into dark skies.
        stage.Shine(new(-130, -40), 400, Tones.Cream, 0.1f);
    }

    protected abstract void Paint();

    /// <summary>Picks any design whose name begins so. New ones in the files join by themselves.</summary>
    protected string Any(string prefix) => Random.Pick<string>(Designs.Starting(prefix));

    /// <summary>Picks one of the designs name-1, name-2 …, another for each sister card.</summary>
    protected string Vary(string name) => $"{name}-{1 + Choose(card, name, Designs.Count(name))}";

    /// <summary>Picks the one of the designs name-1, name-2 … that belongs to the person.</summary>
    protected string Own(string name)
    {
        var first = CardLook.All.FirstOrDefault(other => other.Person == card.Person) ?? card;
        return $"{name}-{1 + Choose(first, name, Designs.Count(name))}";
    }

    /// <summary>Finds the design for the card's weapon (spear-LIGHTNING) or else its people (guard-back-Gorrundo). Without one, any of that name.</summary>
    protected string Fitting(string name) =>
        card.Races.Split('+').Prepend(card.Weapon).Select(word => $"{name}-{word}").FirstOrDefault(Designs.Exists) ?? Vary(name);

    /// <summary>Picks skin, fur or hide from the side's own three.</summary>
    protected SKColor OfSide(string light, string dark, string neutral)
    {
        var colours = Colours(card.Side switch { Side.Light => light, Side.Dark => dark, _ => neutral });
        return colours[card.Choose("hide", colours.Length, other => other.Art == card.Art && other.Side == card.Side)];
    }

    protected static SKColor[] Colours(string list) => [.. list.Split(' ').Select(Tones.Hex)];

    /// <summary>Chooses a design. What is named after a type goes round among the cards of that type, all else among those of the family.</summary>
    static int Choose(CardLook card, string name, int count) =>
        card.Choose(name, count, other => other.Art == card.Art && (other.Type == card.Type || !name.Contains(card.Type)));
}
