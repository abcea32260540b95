namespace Orvo.Quest;

/// <summary>How the game has ended for the player. The server knows these by their numbers.</summary>
public enum BattleStateType
{
    None,
    Win,
    Draw,
    Lose,
}
