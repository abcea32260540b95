namespace Orvo.GalacticOperations;

using Orvo.MapBase;

/// <summary>The values of an operation: what the page has said about it, and the player's counters as they stand.</summary>
sealed class GOParams : MapParams
{
    /// <summary>The least HP with which the player can attack.</summary>
    public const int AttackHp = 6;

    /// <summary>The BP that a full attack costs.</summary>
    public const int MaxAttackBp = 2;

    /// <summary>The most steps in a turn.</summary>
    public const int LongestRange = 20;

    readonly Action<string> _warn;

    public GOParams(MapValues page, MapValues images, Action<string> warn) : base(page, images)
    {
        _warn = warn;
        EpNow = page.Int("ep_now") ?? Missing("ep_now", 0);
        ExpNow = page.Int64("exp_now") ?? Missing("exp_now", 0);
        HpNow = page.Int("hp_now") ?? Missing("hp_now", 0);
        EpMax = page.Int("ep_max") ?? Missing("ep_max", 1);
        ExpMax = page.Int64("exp_max") ?? Missing("exp_max", 1);
        HpMax = page.Int("hp_max") ?? Missing("hp_max", 1);
        HpPlayNum = page.Int("hp_play_num") ?? Missing("hp_play_num", 0);
        BpNow = page.Int("bp_now") ?? 0;
        BpMax = page.Int("bp_max") ?? 0;
        RecoverEpNum = page.Int("recover_ep_play_num") ?? Missing("recover_ep_play_num", 0);
        RecoverExpNum = page.Int("recover_exp_get_num") ?? Missing("recover_exp_get_num", 0);
        RecoverHpNum = page.Int("recover_hp_num") ?? Missing("recover_hp_num", 0);
        PlayerMoveRange = Math.Min(page.Positive("pc_move_range") ?? Missing("pc_move_range", 1), LongestRange);
        StepsTaken = Math.Clamp(page.Int("pc_step_count") ?? 0, 0, PlayerMoveRange);
        MaxUpHpNum = page.Int("maxup_item_hp_num") ?? 0;
        isMinimap = page.GetKey("ui_minimap_flag");
        cautionHp = page.Int("caution_hp_num") ?? 50;
        dangerHp = page.Int("caution_hp_num_dj") ?? 30;
        Pauses = TurnPauses.Read(page);
    }

    public int HpNow { get; set; }

    public int HpMax { get; set; }

    /// <summary>The HP that a step costs.</summary>
    public int HpPlayNum { get; }

    /// <summary>The EP that recovering costs.</summary>
    public int RecoverEpNum { get; }

    /// <summary>The EXP that recovering gives. The server adds them.</summary>
    public int RecoverExpNum { get; }

    /// <summary>The HP that a recovery point gives.</summary>
    public int RecoverHpNum { get; }

    /// <summary>The HP by which a container raises the most that the player can have.</summary>
    public int MaxUpHpNum { get; }

    public int PlayerMoveRange { get; }

    /// <summary>Steps of the turn that the board opens in, from before it was left. Later turns have none.</summary>
    public int StepsTaken { get; set; }

    /// <summary>The HP at or below which the player is warned.</summary>
    public int cautionHp { get; }


    /// <summary>The HP at or below which the player is in danger.</summary>
    public int dangerHp { get; }

    public TurnPauses Pauses { get; }

    public bool isMinimap { get; set; }

    /// <summary>Whether the board takes no input: it is not the player's turn, or a recovery waits to be confirmed. Panels have locks of their own.</summary>
    public bool isInputBlock { get; set; } = true;

    /// <summary>Whether the player has asked to recover. It stays until the server has accepted that, so a retry tells the same.</summary>
    public bool RecoverFlag { get; set; }

    /// <summary>Whether a reply has brought a turn script.</summary>
    public bool isGameStart { get; private set; }

    public bool isValidOpening => isOpening;

    public bool isValidCancelAction => VariableDic.GetKey("cancel_button_all_active");

    public bool isClearSector => VariableDic.GetKey("is_clear_sector");

    public bool isGoalEnemy => VariableDic.GetKey("search_genre_is_goal_enemy_flag");

    public bool isValidUiMinimap => VariableDic.GetKey("minimap_flag");

    public bool isOpening => VariableDic.GetKey("op_flag");

    public bool HasCheckPoint => VariableDic.Text("goal_point") is "save" or "check";

    /// <summary>Whether the player has the HP for a step. The last one is never walked away.</summary>
    public bool CanPayStep => (long)HpNow - HpPlayNum >= 1;

    public bool CanAttack => HpNow >= AttackHp;

    public bool isEpEnough => EpNow >= RecoverEpNum;

    public bool IsInDanger => HpNow <= dangerHp;

    /// <summary>Takes the values that a reply has.</summary>
    /// <returns>Whether the player has reached a new level, which only a larger need of EXP tells.</returns>
    public bool Update(MapValues reply)
    {
        RecoverFlag = false;
        isGameStart |= TurnScript.IsIn(reply);
        HpNow = reply.Int("hp_now") ?? HpNow;
        HpMax = reply.Int("hp_max") ?? HpMax;
        EpNow = reply.Int("ep_now") ?? EpNow;
        EpMax = reply.Int("ep_max") ?? EpMax;
        BpNow = reply.Int("bp_now") ?? BpNow;
        BpMax = reply.Int("bp_max") ?? BpMax;
        ExpNow = reply.Int64("exp_now") ?? ExpNow;
        long before = ExpMax;
        ExpMax = Math.Max(before, reply.Int64("exp_max") ?? before);
        return ExpMax > before;
    }

    int Missing(string key, int fallback)
    {
        _warn($"The operation's page has no number for '{key}'.");
        return fallback;
    }
}
