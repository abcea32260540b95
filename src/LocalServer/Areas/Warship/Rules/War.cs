namespace Orvo.Server;

/// <summary>A player's running or last war, as it is stored. Nothing runs in the background: it waits for an absent player.</summary>
sealed class War
{
    public const string OwnShip = "Long Patience";
    public const int OwnShipClass = 3;

    const int MostActions = 40;

    /// <summary>Counts the player's wars from 1; 0 before the first.</summary>
    public int Number { get; set; }

    /// <summary>The wars that the player has won so far; each makes the enemy stronger.</summary>
    public int WarsWon { get; set; }

    /// <summary>The enemy's place in <see cref="EnemyGuild.All"/>.</summary>
    public int Opponent { get; set; }

    public int Seed { get; set; }

    /// <summary>How often <see cref="Roll"/> was called.</summary>
    public int Rolls { get; set; }

    public WarShip Own { get; set; } = new();

    public WarShip Enemy { get; set; } = new();

    public WarTurn Turn { get; set; } = new();

    /// <summary>How the war has ended; null while it is running.</summary>
    public WarOutcome? Outcome { get; set; }

    public int Cells { get; set; }

    /// <summary>The capsules, each of which pays 1 EP of a gain that the player's own EP can't.</summary>
    public int Capsules { get; set; }

    public int ShieldOverChargesLeft { get; set; } = WarRules.ShieldOverCharges;

    public int BoardingsWon { get; set; }

    public WarRole Role { get; set; } = WarRole.Engineer;

    /// <summary>Whether the hangar counts as empty. Only the demo page sets this, so that it need not take the player's fighters away.</summary>
    public bool IsHangarClosed { get; set; }

    /// <summary>The system that the mates charge; it stands until it is withdrawn.</summary>
    public ShipSystem Order { get; set; }

    /// <summary>The action log, the oldest entry first.</summary>
    public List<CrewAction> Actions { get; set; } = [];

    /// <summary>Whether somebody else has acted since the client last got the log.</summary>
    public bool HasNews { get; set; }

    public List<CombatEvent> CombatLog { get; set; } = [];

    /// <summary>The film of the last resolved turn, or the encounter.</summary>
    public WarScript? Script { get; set; }

    /// <summary>Whether the client has been told to play the script. Told at every start, it would play it for ever.</summary>
    public bool IsScriptAnnounced { get; set; }

    /// <summary>The war that follows another one. It begins with the encounter.</summary>
    public static War After(War last, int seed)
    {
        var war = new War { Number = last.Number + 1, WarsWon = last.WarsWon, Opponent = last.NextOpponent(), Seed = seed };
        war.Script = WarScript.Encounter(war.ForScript(WarSide.Own), war.ForScript(WarSide.Enemy));
        return war;
    }

    public bool IsRunning() => Number > 0 && Outcome == null;

    public EnemyGuild EnemyGuild => EnemyGuild.All[Opponent];

    /// <summary>Whom the war after this one is fought against.</summary>
    public int NextOpponent() => Number == 0 ? 0 : (Opponent + 1) % EnemyGuild.All.Length;

    /// <summary>Adds up the numbers of a side's lines in the combat log, and counts the turns that have one.</summary>
    public (int Sum, int Turns) Total(WarSide side, params ReadOnlySpan<string> lines)
    {
        int sum = 0;
        int turns = 0;
        foreach (var line in CombatLog)
        {
            if (line.Side != side || !lines.Contains(line.Note.Text))
                continue;
            sum += line.Note.Number;
            turns++;
        }
        return (sum, turns);
    }

    public WarShip ShipOf(WarSide side) => side == WarSide.Own ? Own : Enemy;

    /// <summary>The number of the last turn that has a combat log; 0 before the first.</summary>
    public int ResolvedTurns() => Outcome == null ? Turn.Number - 1 : Turn.Number;

    /// <summary>A number below the limit. Stored as seed and count, chance goes on after a restart as it would have without one.</summary>
    public int Roll(int limit)
    {
        Rolls++;

        // SplitMix64: neighbouring seeds of Random begin with related numbers.
        ulong mixed = ((ulong)(uint)Seed << 32) + (ulong)Rolls * 0x9E3779B97F4A7C15;
        mixed = (mixed ^ (mixed >> 30)) * 0xBF58476D1CE4E5B9;
        mixed = (mixed ^ (mixed >> 27)) * 0x94D049BB133111EB;
        return (int)((mixed ^ (mixed >> 31)) % (ulong)limit);
    }

    public void Log(CrewAction action)
    {
        Actions.Add(action);
        if (Actions.Count > MostActions)
            Actions.RemoveAt(0);
    }

    public ScriptShip ForScript(WarSide side)
    {
        var ship = ShipOf(side);
        int number = side == WarSide.Own ? OwnShipClass : EnemyGuild.ShipClass;
        string name = side == WarSide.Own ? OwnShip : EnemyGuild.Ship;
        return new ScriptShip(number, name, ship[ShipSystem.MainCannon], ship[ShipSystem.SubCannon], ship.ShieldPercent(), ship.HullPercent());
    }
}
