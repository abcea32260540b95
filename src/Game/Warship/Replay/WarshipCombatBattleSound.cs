namespace Orvo.WarshipCombat;

using Ixtrel;

/// <summary>The sounds of the replay, each after its label's own delay.</summary>
static class WarshipCombatBattleSound
{
    public const string Explosion = "se_battle_explosion";

    /// <summary>Does nothing: the sound library loads a label when it is played.</summary>
    public static void Initialize()
    {
    }

    public static void Play(string label) => AudioManager.Play(label, -1);
}
