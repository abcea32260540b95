namespace Orvo.Art;

/// <summary>The settings with which the game plays a sound. Times are in seconds, pitches in cents.</summary>
sealed record LabelSettings
{
    /// <summary>The category whose volume steps back for jingles.</summary>
    const string Background = "music";

    public required string Name { get; init; }
    public required string Category { get; init; }
    public bool Loops { get; init; }
    public float Volume { get; init; }
    /// <summary>The priority. The smaller number wins a place.</summary>
    public int Priority { get; init; } = 64;
    /// <summary>The group, of which only one label is heard.</summary>
    public string? Group { get; init; }
    public int MostAtOnce { get; init; }
    /// <summary>Whether a further play takes the place of the oldest, or is left out.</summary>
    public bool ReplacesOldest { get; init; } = true;
    public float Interval { get; init; }
    /// <summary>Whether a loop goes on where it was left.</summary>
    public bool Resumes { get; init; }
    public float FadeIn { get; init; }
    public float FadeInWhenResumed { get; init; }
    public float FadeOut { get; init; }
    public float FadeOutOnPause { get; init; }
    public float FadeInAfterPause { get; init; }
    /// <summary>The cents by which each play may be higher or lower.</summary>
    public int PitchSpread { get; init; }
    public string? Ducks { get; init; }

    /// <summary>The masters and categories as the tables name them, with the most sounds at once. 0 is no limit.</summary>
    public static readonly (string Category, string Master, int Limit)[] Categories =
    [
        (Background, "BGM", 0), ("interface", "SE", 6), ("battle", "SE", 14), ("event", "SE", 8), ("jingle", "SE", 2),
    ];

    /// <summary>The music of home, the maps and the bridge. Fights interrupt it again and again, and nobody wants to hear only its beginning.</summary>
    static readonly string[] musicOfPlaces = ["bg_aurentide", "bg_woldamere", "bg_falmory", "bg_omit_falmory"];

    /// <param name="volume">The volume that brings the sound to the loudness of its category.</param>
    public static LabelSettings Of(SoundDesign design, float volume)
    {
        var plain = new LabelSettings
        {
            Name = design.Label,
            Category = design.Category.ToString().ToLowerInvariant(),
            Volume = volume,
            Interval = 0.04f, // two in one step would be one that is too loud
            FadeOut = 0.06f,
            FadeOutOnPause = 0.05f,
        };
        return design.Category switch
        {
            // Screens ask again for the music that already plays: it must neither double nor begin anew.
            SoundCategory.Music or SoundCategory.Ambient => plain with
            {
                Category = Background,
                Loops = true,
                Group = "background",
                MostAtOnce = 1,
                ReplacesOldest = false,
                Interval = 0,
                Resumes = musicOfPlaces.Contains(design.Label),
                FadeInWhenResumed = 1,
                FadeIn = design.Category == SoundCategory.Ambient ? 1.5f : 0.25f,
                FadeOut = 0.8f,
                FadeOutOnPause = 0.2f,
                FadeInAfterPause = 0.5f,
            },
            SoundCategory.Interface => plain with { MostAtOnce = 3 },
            SoundCategory.Battle => plain with { MostAtOnce = 4, PitchSpread = 60, FadeOut = 0.12f },
            SoundCategory.Jingle => plain with { MostAtOnce = 1, Priority = 16, Ducks = Background, FadeOut = 0.3f },
            _ => plain with { MostAtOnce = 3, Priority = 48 },
        };
    }
}
