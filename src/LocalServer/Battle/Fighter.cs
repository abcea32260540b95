namespace Orvo.Server;

using static Orvo.Battle.BattleDefine;

/// <summary>A card in a battle: where it stands and what is left of it.</summary>
sealed class Fighter(Card card, int level, int evolution, int units)
{
    /// <summary>The units of a stack that stood when the turn began. All of them strike.</summary>
    int _striking = 1;

    public Card Card => card;

    /// <summary>The fighter's number in the battle's list of units.</summary>
    public int Number { get; set; }

    /// <summary>The side for which the card fights: 0 attacks, 1 defends.</summary>
    public int Team { get; set; }

    /// <summary>The row, from 0 in front. A large card stands in its upper left cell.</summary>
    public int Row { get; set; }

    public int Column { get; set; }

    /// <summary>Whether the card waits beside the field until somebody calls it.</summary>
    public bool IsReserve { get; set; }

    /// <summary>The turn in which a reserve comes by itself, and who sends it.</summary>
    public (int Turn, ENTRY_DISP_MODE Kind)? Due { get; init; }

    public bool IsLeader { get; init; }

    /// <summary>Whether the card has fallen and was brought back. Nobody is brought back twice.</summary>
    public bool WasCalledBack { get; private set; }

    /// <summary>The hit points of one unit.</summary>
    public int UnitLife { get; private set; } = Card.Grown(card.Life, level, evolution);

    /// <summary>The hit points of all units together.</summary>
    public int FullLife => UnitLife * units;

    public int Life { get; set; }

    /// <summary>The share of the card's life that is left.</summary>
    public double Health => (double)Life / FullLife;

    /// <summary>What the card is worth with all its life, whatever skills it has; see <see cref="Server.Strength"/>.</summary>
    public double Strength => Server.Strength.Of(
        card,
        Card.Grown(card.Attack, level, evolution) * units,
        FullDefence,
        FullLife,
        Math.Max(1, card.Actions / ActionShare));

    public int FullDefence { get; } = Card.Grown(card.Defence, level, evolution) * units;

    public bool IsAlive => Life > 0;

    /// <summary>The units that still stand, which the client counts as lives.</summary>
    public int Lives => (Life + UnitLife - 1) / UnitLife;

    /// <summary>The hit points that the foremost unit has left, which the client shows as the gauge.</summary>
    public int Gauge => IsAlive ? Life - (Lives - 1) * UnitLife : 0;

    public Boost Boost { get; set; } = new();

    /// <summary>The force of a blow. Of a stack, all strike who stood when the turn began.</summary>
    public int Attack => Percent(Card.Grown(card.Attack, level, evolution) * _striking, Boost.Attack);

    public int Defence => Percent(FullDefence, Boost.Defence);

    public int Accuracy => card.Accuracy + Boost.Accuracy;

    public int Evasion => card.Evasion + Boost.Evasion;

    /// <summary>The blows in one of the card's turns. Bosses strike half as often.</summary>
    public int Actions => Math.Max(1, (card.Actions + Boost.Actions) / ActionShare);

    public bool IsBoss { get; private set; }

    int ActionShare => IsBoss ? 2 : 1;

    public Condition Condition { get; } = new();

    public bool IsArmed => card.Attack > 0 && card.Weapon.Type != WEAPON_TYPE.NONE;

    public bool IsHealer => card.Weapon.Heals;

    public bool CanHeal(Fighter patient) => card.Weapon.HealsMachines == patient.IsMachine;

    public bool IsMachine => card.IsMachine;

    /// <summary>How the card stands when the battle begins.</summary>
    public (int Row, int Column, int Gauge, int Lives) Start { get; private set; }

    public void Begin()
    {
        Life = Life == 0 ? FullLife : Life;
        Start = (Row, Column, Gauge, Lives);
    }

    public void BeginTurn()
    {
        _striking = Lives;
        Condition.BeginTurn();
    }

    /// <summary>A fallen card as it returns, with a third of its life.</summary>
    public Fighter Again()
    {
        WasCalledBack = true;
        return new Fighter(card, level, evolution, units) { Life = Math.Max(1, FullLife * 3 / 10), _striking = units, WasCalledBack = true, IsReserve = true };
    }

    public void RaiseLife(int percent) => UnitLife = Percent(UnitLife, percent);

    /// <param name="life">How many times the life of its card the boss has.</param>
    public void MakeBoss(int life)
    {
        IsBoss = true;
        UnitLife *= life;
    }

    static int Percent(int value, int change) => Math.Max(1, value * Math.Max(10, 100 + change) / 100);
}
