namespace Orvo.Quest;

/// <summary>Decides what beaten enemies drop, and counts it up to the limits of one game.</summary>
public sealed class QuestContainer(QuestPlayLog log)
{
    public const int ADD_NUM = 1;

    readonly int[] _pools = new int[(int)Rarity.Max];

    public enum Rarity
    {
        Invalid,
        Bronze,
        Silver,
        Gold,
        Max,
    }

    [Bound] public int LimitGold { get; set; }
    [Bound] public int LimitSilver { get; set; }
    [Bound] public int LimitBronze { get; set; }

    [Bound] public ProbParam Prob1 { get; set; } = new(1);
    [Bound] public ProbParam Prob2 { get; set; } = new(2);
    [Bound] public ProbParam Prob3 { get; set; } = new(3);
    [Bound] public ProbParam Prob4 { get; set; } = new(4);
    [Bound] public ProbParam Prob5 { get; set; } = new(5);

    public int PoolBronze => _pools[(int)Rarity.Bronze];
    public int PoolSilver => _pools[(int)Rarity.Silver];
    public int PoolGold => _pools[(int)Rarity.Gold];

    /// <returns>The colour that a beaten card drops. <see cref="Rarity.Invalid"/> when it is none, or one that is at its limit.</returns>
    public Rarity Prob(QuestCard card, Random random)
    {
        var table = card.Rarity switch { 0 => Prob1, 1 => Prob2, 2 => Prob3, 3 => Prob4, 4 => Prob5, _ => null };
        if (table == null || random.Next(100) >= table.Drop)
            return Rarity.Invalid;
        long bronze = table.Bronze, silver = bronze + table.Silver, gold = silver + table.Gold;
        long pick = random.NextInt64(Math.Max(gold, 0));
        var rarity = pick < bronze ? Rarity.Bronze
            : pick < silver ? Rarity.Silver
            : pick < gold ? Rarity.Gold
            : Rarity.Invalid;
        return HasRoom(rarity, ADD_NUM) ? rarity : Rarity.Invalid;
    }

    /// <inheritdoc cref="Add"/>
    public int Pool(Rarity rarity) => Add(rarity, ADD_NUM);

    /// <returns>The new count; 0 when it would pass the limit.</returns>
    public int Add(Rarity rarity, int num)
    {
        if (!HasRoom(rarity, num))
            return 0;
        log.Pool(QuestPlayLog.LogLevel.Reward, QuestPlayLog.LogIdContainer, ("r", QuestUtil.Text((int)rarity)), ("a", QuestUtil.Text(num)));
        return _pools[(int)rarity] = Math.Max(0, _pools[(int)rarity] + num);
    }

    /// <summary>Brings back the count of an interrupted game.</summary>
    /// <returns>The new count; 0 when it would pass the limit.</returns>
    public int Set(Rarity rarity, int num) => HasRoom(rarity, num) ? _pools[(int)rarity] = Math.Max(0, num) : 0;

    bool HasRoom(Rarity rarity, int num) => rarity switch
    {
        Rarity.Bronze => LimitBronze >= PoolBronze + num,
        Rarity.Silver => LimitSilver >= PoolSilver + num,
        Rarity.Gold => LimitGold >= PoolGold + num,
        _ => false,
    };

    /// <summary>The table of drops for cards of one rarity: the chance in percent, and the weights of the colours.</summary>
    public sealed class ProbParam(int rarity)
    {
        [Bound] public int Rarity { get; set; } = rarity;
        [Bound] public int Drop { get; set; }
        [Bound] public int Gold { get; set; }
        [Bound] public int Silver { get; set; }
        [Bound] public int Bronze { get; set; }
    }
}
