namespace Orvo.Server;

/// <summary>States of a fighter that skills and hits bring about.</summary>
sealed class Condition
{
    /// <summary>The last turn in which the card cannot strike.</summary>
    public int StunnedUntil { get; set; }

    /// <summary>The last turn in which nobody can aim at the card.</summary>
    public int HiddenUntil { get; set; }

    /// <summary>Whether the card stays hidden until it strikes.</summary>
    public bool IsInWaiting { get; set; }

    /// <summary>Whether the card feels only half of the next hit.</summary>
    public bool IsShielded { get; set; }

    /// <summary>Whether the card survives one deadly hit.</summary>
    public bool IsDauntless { get; set; }

    /// <summary>The turn of the card's last strike. Siege weapons charge from then on.</summary>
    public int LastStrike { get; set; }

    /// <summary>Whether the card sends the next bolt back.</summary>
    public bool Reflects { get; set; }

    public bool GuardsLeader { get; set; }

    /// <summary>Whether the card was hurt this turn. Blows of one turn land in any order, so healing and hurting never meet on one card.</summary>
    public bool IsTouched { get; set; }

    public bool IsHealed { get; set; }

    /// <summary>Whether a blow has missed the card since its last skill.</summary>
    public bool HasDodged { get; set; }

    /// <summary>Ends shields and guards with their turn. The rest lasts until it is used up, or has turns of its own.</summary>
    public void BeginTurn()
    {
        IsShielded = false;
        GuardsLeader = false;
        IsTouched = false;
        IsHealed = false;
    }
}
