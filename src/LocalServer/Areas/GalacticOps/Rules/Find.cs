namespace Orvo.Server;

/// <summary>Something that lies on a cell of an operation.</summary>
sealed record Find(MapCell Cell, FindKind Kind)
{
    public const int RecoveryHp = 20, LifeHp = 10;

    static readonly FindKind[] Chances =
    [
        FindKind.Bronze, FindKind.Bronze, FindKind.Bronze, FindKind.Bronze, FindKind.Silver, FindKind.Silver,
        FindKind.Gold, FindKind.Signal, FindKind.Signal, FindKind.Life,
    ];

    public static Find Container(MapCell cell, Dice dice) => new(cell, Chances[dice.Below(Chances.Length)]);

    /// <summary>What containers of a kind bring at home.</summary>
    public static Reward Worth(FindKind kind) => kind switch
    {
        FindKind.Bronze => new Reward(Credits: 100),
        FindKind.Silver => new Reward(Credits: 300),
        FindKind.Gold => new Reward(Crystals: 2),
        _ => default,
    };

    public void PickUp(OperationRun run)
    {
        run.Items.Remove(this);
        if (Kind == FindKind.Recovery)
            run.Heal(RecoveryHp);
        else if (Kind == FindKind.Life)
            run.HpMax += LifeHp;
        else
            run.Containers[Kind] = run.Count(Kind) + 1;
    }
}

/// <summary>The kinds of finds, with the numbers that pages and scripts send.</summary>
enum FindKind
{
    Recovery = 1,
    Bronze,
    Silver,
    Gold,
    Signal,
    Life,
}
