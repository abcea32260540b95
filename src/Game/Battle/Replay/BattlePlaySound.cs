namespace Orvo.Battle;

/// <summary>Lets the events of an animation make sounds.</summary>
public sealed class BattlePlaySound : Component
{
    [Callable]
    public void Play(string label) => BattleUtil.PlaySound(label, BattleUtil.SOUND_TYPE.OTHER);
}
