namespace Orvo.Battle;

/// <summary>How long things take. Tables have a value for each speed of the replay, from normal to fastest; frames are steps of the battle.</summary>
public static partial class BattleDefine
{
    /// <summary>Frames that a card needs to move to another cell.</summary>
    public static readonly int[] MOVE_FRAME_NUM = [15, 12, 8, 5];

    /// <summary>The way of a shot in a frame.</summary>
    public static readonly float[] BLASTER_SPEED = [0.2f, 0.25f, 0.3f, 0.4f];

    /// <summary>The way of the stars behind a cut-in in a frame.</summary>
    public static readonly float[] EF_STAR_SPEED = [22, 30, 38, 46];

    /// <summary>Frames in which a card slides into a cut-in.</summary>
    public static readonly int[] EF_CARD_SLIDE_FRAME_NUM = [25, 20, 15, 10];

    /// <summary>Seconds from the end until the player is asked to go on.</summary>
    public const float END_WAIT_TIME = 2.5f;

    /// <summary>Seconds in which the end takes no touches.</summary>
    public const float BLOCK_TIME = 1;

    /// <summary>Seconds within which the hits of a turn sound, at random moments.</summary>
    public const float EFFECT_RANDOMIZE_TIME = 0.5f;

    /// <summary>Seconds from the banner of a victory to its first sound.</summary>
    public const float WIN_SOUND_WAIT1 = 0.5f;

    /// <summary>Seconds from the banner of a victory to its second sound.</summary>
    public const float WIN_SOUND_WAIT2 = 1.5f;

    /// <summary>Seconds from the banner of a defeat to its sound.</summary>
    public const float LOSE_SOUND_WAIT = 1;

    /// <summary>Seconds that a shot lives; half of it after it was turned back.</summary>
    public const float BLASTER_DIE_TIME = 1;

    /// <summary>Frames in which the whole screen fades.</summary>
    public const int FADE_FRAME_NUM = 15;

    /// <summary>Frames from the sound of a cut-in until it is seen.</summary>
    public const int EF_TALK_WAIT_FRAME_NUM = 30;

    /// <summary>Frames in which a cut-in fades.</summary>
    public const int EF_CUTIN_FADE_FRAME_NUM = 10;

    /// <summary>Frames for which a card of a cut-in flashes.</summary>
    public const float EF_CARD_BLINK_FRAME_NUM = 10;

    /// <summary>Frames for which the change of a side's strength rises or falls.</summary>
    public const int EF_BATTLE_STRENGTH_FRAME_NUM = 30;

    /// <summary>Seconds before the red part of a life bar begins to shrink.</summary>
    public const float HP_BAR_WAIT_TIME = 0.5f;

    /// <summary>The share of the bar by which the red part shrinks in a frame.</summary>
    public const float HP_BAR_DECREASE_SPEED = 0.05f;

    /// <summary>Seconds for each number that a stack counts down.</summary>
    public const float ICON_STACK_NUM_SPEED = 0.05f;

    /// <summary>How fast a blade is swung.</summary>
    public const float VOSSEL_SPEED = 1.5f;
}
