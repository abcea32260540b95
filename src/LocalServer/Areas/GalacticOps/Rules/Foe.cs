namespace Orvo.Server;

/// <summary>An enemy on the board of an operation. Its number decides its card, because pictures are sent before it is known who will appear.</summary>
sealed class Foe
{
    public const int FirstNumber = 2, BossNumber = 8;

    /// <summary>The cells that it walks in a turn.</summary>
    public const int Steps = 2;

    const int MostLife = 5, BossLife = 2, FirstTeamNumber = 300;
    const string Boss = "Odvar Hame", Escort = "1078 1023 1078 1023 1078 3021x10";

    static readonly long[] Cards = [1078, 1023, 3021, 1078, 1023, 3021, 1076];

    public int Number { get; set; }

    public MapCell Cell { get; set; }

    public int Life { get; set; }

    public int LifeMax { get; set; }

    public bool IsBoss => Number == BossNumber;

    public long Card => CardOf(Number);

    public static long CardOf(int number) => Cards[number - FirstNumber];

    public static Foe Create(int number, MapCell cell, int sector)
    {
        int life = Math.Min(1 + sector / 2, MostLife) + (number == BossNumber ? BossLife : 0);
        return new Foe { Number = number, Cell = cell, Life = life, LifeMax = life };
    }

    public int Damage(int sector) => (4 + 2 * sector) * (IsBoss ? 2 : 1);

    /// <summary>Measured: a new player wins nearly all battles up to the third sector, and half of those in the sixth. The boss's deck is small.</summary>
    public int Level(int sector) => 3 + 7 * sector + (IsBoss ? 24 : 0);

    public BattleTeam Team(GameWorld world, int sector, string name)
    {
        var boss = world.Read("bosses").Rows.First(row => row["name"] == Boss);
        string deck = IsBoss ? boss["deck"] : $"{Card} {Escort}";
        return new Teams(world).Arranged(name, FirstTeamNumber + Number, world.Cards[Card].Side, deck, Level(sector), IsBoss ? boss.Int("strength") : 1);
    }
}
