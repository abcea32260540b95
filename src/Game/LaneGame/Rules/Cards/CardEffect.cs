/*
 * Names effect states; StageCardSnapshot asks the view whether Up and Down are playing when it
 * saves, and replays them on restoring.
 */
namespace Orvo.Quest;

/// <summary>The states of "Animation/Quest/EffectCard".</summary>
public static class CardEffect
{
    public const string
        BlowHit = "BlowHit",
        VosselHit = "VosselHit",
        BlasterHit = "BlasterHit01",
        RecoverLife = "RecoverLife",
        RecoverMachine = "RecoverMachine",
        Skill = "Skill",
        Up = QuestResumePlay.EffectNameUpSkill,
        Down = QuestResumePlay.EffectNameDownSkill;
}
