namespace Orvo.Battle;

using Orvo.Engine;

/// <summary>What cards do when something hits them, or misses.</summary>
public sealed class BattleCardAction : Component
{
    /// <summary>Reactions that the next turn waits for.</summary>
    public Running CoroutineCount { get; } = new();

    /// <summary>Keeps a floating card hovering for the rest of the battle.</summary>
    public IEnumerator<Wait> MotionFloat(BattleCard card)
    {
        yield break;
    }
}
