namespace Orvo.WarshipCombat;

/// <summary>How a script ends for the player's ship.</summary>
public enum GameResult
{
    Win,
    Lose,
    Draw,
    None,
}
