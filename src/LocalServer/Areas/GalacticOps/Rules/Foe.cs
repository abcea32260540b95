namespace Orvo.Server;

/// <summary>An enemy on the board of an operation. Its number decides its card, because pictures are sent before it is known who will appear.</summary>
sealed class Foe
{
    public const int FirstNumber = 2, BossNumber = 8;

    /// <summary>The cells that an enemy walks in a turn.</summary>
    public const int Steps = 2;

    const int MostLife = 5, BossLife = 2, FirstTeamNumber = 300;

    /// <summary>How many times the life of its card the boss has in a battle.</summary>
    const int BossUnits = 4;
    const string Escort = "1078 1023 1078 1023 1078 3021x10";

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

    /// <summary>What an enemy pays when it has lost its last life.</summary>
    public Reward Bounty(int sector) => new Reward(Credits: 150 + 50 * sector, Experience: 18 + 2 * sector) * (IsBoss ? 2 : 1);

    /// <summary>The HP that an ordinary enemy takes in each turn from a player who is beside it.</summary>
    public static int UsualDamage(int sector) => 4 + 2 * sector;

    public int Damage(int sector) => UsualDamage(sector) * (IsBoss ? 2 : 1);

    /// <summary>
    /// The level of the enemies' cards. With it a new player wins nearly all battles up to the fourth sector, and half of those in the
    /// seventh: <c>./test fights</c>.
    /// </summary>
    public static int Level(int sector) => 4 + 8 * sector;

    public BattleTeam Team(GameWorld world, int sector) => new Teams(world).Arranged(
        world.Cards[Card].Name("en"), FirstTeamNumber + Number, world.Cards[Card].Side, $"{Card} {Escort}", Level(sector), IsBoss ? BossUnits : 1);
}
