/*
 * Tells how far a game has come; QuestGame.Step advances only in Playing.
 */
namespace Orvo.Quest;

public enum GameStateType
{
    Initializing,
    Playing,
    Error,
    Finished,
}
