namespace Orvo.Art;

/// <summary>The categories of sounds. Those of one are mixed alike; see <see cref="LabelSettings.Of"/>.</summary>
enum SoundCategory
{
    Music,
    /// <summary>A background that is no music.</summary>
    Ambient,
    /// <summary>Clicks and what else answers the player's hand.</summary>
    Interface,
    /// <summary>Weapons and hits: many at once.</summary>
    Battle,
    /// <summary>Sounds that tell that something has happened.</summary>
    Event,
    /// <summary>A moment that the music steps back for.</summary>
    Jingle,
}

/// <summary>A sound of the game and how it is made.</summary>
sealed record SoundDesign(string Label, SoundCategory Category, string Recipe)
{
    public bool Loops => Category is SoundCategory.Music or SoundCategory.Ambient;
}

/// <summary>Finds all sounds of <c>assets/Art/sounds.tsv</c>.</summary>
static class SoundCatalog
{
    public static IReadOnlyList<SoundDesign> All { get; } =
    [
        .. Assets.Lines("Art/sounds.tsv").Skip(1).Select(line => line.Split('\t'))
            .Select(cells => new SoundDesign(cells[0], Enum.Parse<SoundCategory>(cells[1], ignoreCase: true), cells[3].Trim())),
    ];
}
