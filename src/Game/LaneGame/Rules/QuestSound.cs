namespace Orvo.Quest;

/// <summary>The sounds of the lane game, by their labels.</summary>
public sealed class QuestSound
{
    public const string
        LABEL_VOSSEL = "se_battle_vossel_swing",
        LABEL_BLASTER = "se_battle_gun_fire",
        LABEL_REFLECT = "se_battle_vossel_swing",
        LABEL_DAMAGE = "se_battle_boss_dengeki",
        LABEL_HEAL = "se_battle_heal_01",
        LABEL_FAST_ON = "se_sys_check",
        LABEL_FAST_OFF = "se_sys_tap",
        LABEL_AUTO = "se_sys_check",
        LABEL_PAUSE = "se_sys_menu_entr",
        LABEL_PLAYER_CARD_SELECT = "se_sys_window_opn",
        LABEL_PLAYER_CARD_SET = "se_battle_trap_on",
        LABEL_ENEMY_CARD_SET = "se_evolve_eff1",
        LABEL_CONTAINER_APPEAR = "se_battle_vs",
        LABEL_CONTAINER_COUNT = "se_evolve_eff3",
        LABEL_PLAYER_DAMAGE = "se_battle_attack",
        LABEL_ENEMY_DAMAGE = "se_battle_boss_gun_critical",
        LABEL_VEHICLE_ATTACK = "se_start_tavrel",
        LABEL_SKILL = "se_battle_skill",
        LABEL_WIN = "bg_solmaren_2",
        LABEL_LOSE = "bg_oldruvan_2",
        LABEL_PLAYER_CARD_DEAD = "se_fusion_finish",
        LABEL_ENEMY_CARD_DEAD = "se_battle_boss_gun_fire_p",
        LABEL_PLAYER_CARD_MOVE = "se_factionbattle_switch",
        LABEL_ENEMY_CARD_MOVE = "se_cancel",
        LABEL_PLAYER_CARD_INHAND = "se_factionbattle_apr_dark",
        LABEL_TIME_ALERT = "se_start_error",
        LABEL_TIME_COUNT = "se_battle_god_text";

    /// <summary>Real seconds before the two further sounds of a win.</summary>
    public const float WIN_SOUND_WAIT1 = 0.5f, WIN_SOUND_WAIT2 = 1.5f;

    /// <summary>Real seconds before the further sound of a loss.</summary>
    public const float LOSE_SOUND_WAIT = 1;

    /// <summary>The last seconds of the game, which tick.</summary>
    public const float COUNT_TIME = 10;

    /// <summary>The longest step in which the countdown is heard: those of fast-forward would make it rattle.</summary>
    const float LongestStep = 0.1f;

    /// <summary>Plays the sound of a label.</summary>
    public event Action<string>? Sounded;

    /// <summary>Whether sounds are heard. When it is off, only the delayed ones are.</summary>
    public bool EnablePlaySound { get; set; } = true;

    public void PlaySound(string? label)
    {
        if (EnablePlaySound && !string.IsNullOrEmpty(label))
            Sounded?.Invoke(label);
    }

    /// <summary>Plays a sound whose delay is over: it is heard whatever <see cref="EnablePlaySound"/> says.</summary>
    public void PlayDelayed(string label) => Sounded?.Invoke(label);

    public void PlaySoundTimerCountDown(float alertTime, float oldTime, float delta) => PlaySound(CountDown(alertTime, oldTime, delta));

    /// <summary>Finds the label that a step of the clock plays, if any: one alert, then a tick for each of the last seconds.</summary>
    public static string? CountDown(float alertTime, float oldTime, float delta)
    {
        float time = oldTime - delta;
        if (time > alertTime || time < 0 || delta > LongestStep)
            return null;
        if (time <= COUNT_TIME)
            return (int)time < (int)oldTime ? LABEL_TIME_COUNT : null;
        return oldTime > alertTime ? LABEL_TIME_ALERT : null;
    }

    /// <summary>The labels of an outcome, each with its delay in real seconds.</summary>
    public static (string Label, float Delay)[] Of(BattleStateType outcome) => outcome switch
    {
        BattleStateType.Win => [(LABEL_WIN, 0), ("se_battle_win", WIN_SOUND_WAIT1), ("se_battle_win_kiran", WIN_SOUND_WAIT2)],
        BattleStateType.Lose => [(LABEL_LOSE, 0), ("se_battle_lose_letter", LOSE_SOUND_WAIT)],
        _ => [],
    };
}
