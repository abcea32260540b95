namespace Orvo.Battle;

/// <summary>How long things take. Tables have a value for each speed of the replay, from normal to fastest; frames are steps of the battle.</summary>
public static partial class BattleDefine
{
    public static readonly int[] MOVE_FRAME_NUM = [15, 12, 8, 5];

    /// <summary>Units a frame.</summary>
    public static readonly float[] BLASTER_SPEED = [0.2f, 0.25f, 0.3f, 0.4f];

    public static readonly float[] EF_STAR_SPEED = [22, 30, 38, 46];

    public static readonly int[] EF_CARD_SLIDE_FRAME_NUM = [25, 20, 15, 10];

    /// <summary>Seconds from the end until the player is asked to go on.</summary>
    public const float END_WAIT_TIME = 2.5f;

    /// <summary>Seconds in which the end takes no touches.</summary>
    public const float BLOCK_TIME = 1;

    /// <summary>Hits of a turn sound at random moments within this time.</summary>
    public const float EFFECT_RANDOMIZE_TIME = 0.5f;

    public const float WIN_SOUND_WAIT1 = 0.5f, WIN_SOUND_WAIT2 = 1.5f, LOSE_SOUND_WAIT = 1;

    /// <summary>Seconds that a shot lives; half of it after it was turned back.</summary>
    public const float BLASTER_DIE_TIME = 1;

    public const int FADE_FRAME_NUM = 15;

    public const int EF_TALK_WAIT_FRAME_NUM = 30, EF_CUTIN_FADE_FRAME_NUM = 10;

    public const float EF_CARD_BLINK_FRAME_NUM = 10;

    public const int EF_BATTLE_STRENGTH_FRAME_NUM = 30;

    /// <summary>The red part of a life bar waits so long, then shrinks by so much a frame.</summary>
    public const float HP_BAR_WAIT_TIME = 0.5f, HP_BAR_DECREASE_SPEED = 0.05f;

    /// <summary>Seconds for each number that a stack counts down.</summary>
    public const float ICON_STACK_NUM_SPEED = 0.05f;

    /// <summary>Of the swing of a blade.</summary>
    public const float VOSSEL_SPEED = 1.5f;
}
