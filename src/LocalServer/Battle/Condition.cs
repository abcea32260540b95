namespace Orvo.Server;

/// <summary>States of a fighter that skills and hits bring about.</summary>
sealed class Condition
{
    /// <summary>The last turn in which it cannot strike.</summary>
    public int StunnedUntil { get; set; }

    /// <summary>The last turn in which nobody can aim at it.</summary>
    public int HiddenUntil { get; set; }

    /// <summary>Stays hidden until it strikes.</summary>
    public bool IsInWaiting { get; set; }

    /// <summary>Takes the next hit by half.</summary>
    public bool IsShielded { get; set; }

    /// <summary>Survives one deadly hit.</summary>
    public bool IsDauntless { get; set; }

    /// <summary>The turn of its last strike: siege weapons charge from then on.</summary>
    public int LastStrike { get; set; }

    /// <summary>Sends the next bolt back.</summary>
    public bool Reflects { get; set; }

    public bool GuardsLeader { get; set; }

    /// <summary>Life changed this turn. Blows of one turn land in any order, so healing and hurting never meet on one card.</summary>
    public bool IsTouched { get; set; }

    public bool IsHealed { get; set; }

    /// <summary>A blow missed it since its last skill.</summary>
    public bool HasDodged { get; set; }

    /// <summary>Shields and guards end with their turn; the rest lasts until it is used up, or has turns of its own.</summary>
    public void BeginTurn() =>
        (IsShielded, GuardsLeader, IsTouched, IsHealed) = (false, false, false, false);
}
