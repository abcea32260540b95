namespace Orvo.Server;

/// <summary>What skills and abilities change for one turn; ATK and DEF in percent, the others in points.</summary>
sealed record Boost(int Attack = 0, int Defence = 0, int Accuracy = 0, int Evasion = 0, int Actions = 0)
{
    public Boost Plus(string stat, int amount) => stat switch
    {
        "atk" => this with { Attack = Attack + amount },
        "def" => this with { Defence = Defence + amount },
        "acc" => this with { Accuracy = Accuracy + amount },
        "eva" => this with { Evasion = Evasion + amount },
        "act" => this with { Actions = Actions + amount },
        "all" => this with { Attack = Attack + amount, Defence = Defence + amount, Accuracy = Accuracy + amount, Evasion = Evasion + amount },
        _ => this,
    };
}
