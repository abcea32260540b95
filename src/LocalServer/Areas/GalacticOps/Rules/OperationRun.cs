namespace Orvo.Server;

/// <summary>One way into the Cold Archive, from its first sector to the return or the defeat.</summary>
sealed class OperationRun : MapRun
{
    public const int StartHp = 100;

    public int Sector { get; set; }

    /// <summary>The turns that have been played in this sector.</summary>
    public int Turn { get; set; }

    /// <summary>The steps after which the player has left the board in the middle of a turn. They count, and the turn goes on when it opens again.</summary>
    public int StepsTaken { get; set; }

    public int Hp { get; set; } = StartHp;

    public int HpMax { get; set; } = StartHp;

    public bool HasReturned { get; set; }

    /// <summary>The card of the enemy who took the last HP.</summary>
    public long FallenTo { get; set; }

    public List<Foe> Enemies { get; set; } = [];

    public List<Find> Items { get; set; } = [];

    public MapCell? Trader { get; set; }

    public Dictionary<FindKind, int> Containers { get; set; } = [];

    /// <summary>An attack whose battle is being watched. It takes effect when the map opens again.</summary>
    public NotedAttack? Attack { get; set; }

    /// <summary>The number of posts of this visit that were accepted.</summary>
    public int Posts { get; set; }

    /// <summary>The answer to the last accepted post, for when that is repeated.</summary>
    public string LastReply { get; set; } = "";

    public bool IsDefeated => Hp <= 0;

    public bool HasEnded => IsDefeated || HasReturned;

    public bool HasCheckPoint => Sector % 2 == 0;

    public Foe? EnemyAt(MapCell cell) => Enemies.Find(enemy => enemy.Cell == cell);

    public Find? ItemAt(MapCell cell) => Items.Find(item => item.Cell == cell);

    public int Count(FindKind kind) => Containers.GetValueOrDefault(kind);

    public void Hurt(int hp, Foe enemy)
    {
        Hp = Math.Max(0, Hp - hp);
        if (IsDefeated)
            FallenTo = enemy.Card;
    }

    public void Heal(int hp) => Hp = Math.Min(HpMax, Hp + hp);
}

/// <summary>An attack that the player has made.</summary>
sealed record NotedAttack(MapCell Cell, bool IsFull, bool? IsWon = null)
{
    /// <summary>Why the battle ended as it did; null until it is fought, or if nobody was there to fight.</summary>
    public FightReport? Report { get; init; }

    /// <summary>The life that a win takes from the enemy.</summary>
    public int Pips => IsFull ? 2 : 1;
}
