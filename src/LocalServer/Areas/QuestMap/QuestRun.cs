namespace Orvo.Server;

/// <summary>One way from the start of a quest map to its goal.</summary>
sealed class QuestRun : MapRun
{
    public const int MostBountyPoints = 10;

    /// <summary>The key of the map's <see cref="QuestSite"/>.</summary>
    public string Site { get; set; } = "";

    /// <summary>All that stood on the board at the start.</summary>
    public List<QuestThing> Things { get; set; } = [];

    /// <summary>The clears before this run, which make its enemies stronger.</summary>
    public int Round { get; set; }

    /// <summary>The number of the ally who has come along; 0 for none.</summary>
    public int Ally { get; set; }

    public bool HasHints { get; set; }

    public int BountyPoints { get; set; }

    public int LevelsGained { get; set; }

    /// <summary>Whether the player has just stepped on the cart, and has not read a letter. Until then its window opens again with the map.</summary>
    public bool IsLetterDue { get; set; }

    public DateTimeOffset? EndsAt { get; set; }

    /// <summary>When this visit began. The client counts the times of replies from here.</summary>
    public DateTimeOffset VisitBegan { get; set; }

    /// <summary>The <c>d_move_clear_count</c> of this visit's last accepted post.</summary>
    public int LastPost { get; set; } = -1;

    /// <summary>What still stands on a cell.</summary>
    public QuestThing? At(MapCell cell) => Things.Find(thing => thing.Cell == cell && !thing.IsGone);

    public QuestThing? RivalAt(MapCell cell) => At(cell) is { Kind: QuestKind.Enemy or QuestKind.Boss } rival ? rival : null;

    /// <param name="metal">The metal of the containers: 1 bronze, 2 silver, 3 gold.</param>
    public int Containers(int metal) => Things.Count(thing => thing is { Kind: QuestKind.Container, IsGone: true } && thing.Number == metal);

    public bool IsTimeUp(DateTimeOffset now) => now >= EndsAt;

    /// <summary>
    /// Brings the end nearer, which could be years away after the clock was set back. The visit moves with it: its countdown goes on as it
    /// was.
    /// </summary>
    public void LimitTime(DateTimeOffset now, TimeSpan longest)
    {
        var excess = (EndsAt ?? now) - now - longest;
        if (excess <= TimeSpan.Zero)
            return;
        EndsAt -= excess;
        if (LastPost >= 0)
            VisitBegan -= excess;
    }

    public void AddBounty(int points) => BountyPoints = Math.Min(MostBountyPoints, BountyPoints + points);
}

enum QuestKind { Enemy, Boss, Ally, BountyAlly, Container, Cutin, Popup }

/// <summary>Something that stands, or stood, on a cell.</summary>
sealed class QuestThing
{
    public QuestKind Kind { get; set; }

    public MapCell Cell { get; set; }

    /// <summary>The thing's index on the page, where bosses count on after the enemies; of a container the metal.</summary>
    public int Number { get; set; }

    public bool IsGone { get; set; }

    /// <summary>Whether it is gone because it lost a battle, not because it was avoided.</summary>
    public bool IsBeaten { get; set; }
}
