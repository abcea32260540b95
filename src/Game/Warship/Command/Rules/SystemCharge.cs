namespace Orvo.WarshipCombat;

/// <summary>How one of the own ship's systems is charged.</summary>
sealed class SystemCharge
{
    public int Now, Max;

    /// <summary>The cells that the player may still add in this turn.</summary>
    public int Rest;

    /// <summary>Whether the server would take a charge from the player.</summary>
    public bool IsOpen;
}
