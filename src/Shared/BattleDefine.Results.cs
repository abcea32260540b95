namespace Orvo.Battle;

/// <summary>Numbers of battle scripts: the server writes them and the replay reads them.</summary>
static partial class BattleDefine
{
    /// <summary>The results that an action can have for a target.</summary>
    public enum ACTION_RESULT
    {
        NONE = 0,
        RECOVER = 1,
        AVOID = 2,
        DAMAGE = 3,
        DEFEAT = 4,
        REFLECT_DAMAGE = 5,
        REFLECT_DEFEAT = 6,
        STUN_BY_SHOCK = 7,
        STUN_BY_BLASTER = 8,
        STUN_BY_ION_CANNON = 9,
        SELF_DESTRUCT = 10,
        SELF_DESTRUCT_DEFEAT = 11,
        REFLECT_AVOID = 12,
        SHOCK_PUSH_DAMAGE = 13,
        SHOCK_PUSH_DEFEAT = 14,
        DIE_TOGETHER_DEFEAT = 15,
        PREDATION_DEFEAT = 16,
        DEFEND_BY_RAY_SHIELD = 17,
        RESULT_STUN_NO_EFFECT = 901,
        RESULT_NO_EFFECT = 999,
    }

    /// <summary>The senders of reinforcements.</summary>
    public enum ENTRY_DISP_MODE
    {
        NONE = -1,
        DISP_MODE_ALLY = 0,
        DISP_MODE_INTRUDE = 1,
        DISP_MODE_NPC_REINFORCEMENT = 2,
        DISP_MODE_PLAYER_REINFORCEMENT = 3,
    }
}
