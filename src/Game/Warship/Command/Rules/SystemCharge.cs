namespace Orvo.WarshipCombat;

/// <summary>How one of the own ship's systems is charged.</summary>
sealed class SystemCharge
{
    public int Now, Max;

    /// <summary>What the player may still add in this turn.</summary>
    public int Rest;

    /// <summary>The server would take a charge from the player.</summary>
    public bool IsOpen;
}
