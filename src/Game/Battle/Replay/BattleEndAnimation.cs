namespace Orvo.Battle;

/// <summary>Lets an animation that was chosen by the number "Pattern" say that it is over.</summary>
public sealed class BattleEndAnimation : Component
{
    [Callable]
    public void EndAnimation() => Object.Get<Animator>()?.Set("Pattern", 0);
}
