namespace Orvo.GalacticOperations;

using static Orvo.MapBase.MapUtil;

/// <summary>One event between two turns of the player. Cards are named by their numbers.</summary>
abstract record TurnStep
{
    /// <param name="IsRunning">Whether the next step moves the same card on.</param>
    public sealed record Move(int Card, Point From, Point To, bool IsRunning) : TurnStep;

    public sealed record Attack(int Card, int Enemy) : TurnStep;

    /// <param name="Life">The life that is left, not what is lost.</param>
    public sealed record Damage(int Card, int Life) : TurnStep;

    public sealed record Recover(int Card, int Life) : TurnStep;

    public sealed record Appear(int Card, Point Cell, bool IsBoss) : TurnStep;

    public sealed record ItemAppear(ItemType Type, Point Cell) : TurnStep;

    public sealed record Disappear(int Card) : TurnStep;

    /// <summary>The end of the game: the player is beaten.</summary>
    public sealed record Ending : TurnStep;
}
