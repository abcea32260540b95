namespace Orvo.Map;

using Orvo.MapBase;

/// <summary>The quest map's counters, and what steps and replies do to them.</summary>
sealed class QuestMapParams : MapParams
{
    public QuestMapParams(MapValues page, MapValues images) : base(page, images)
    {
        ReadCounters(page);
        ChanceTimeTypeData = (ChanceTimeType?)page.Int("chance_time_type") ?? ChanceTimeType.RotB;
        TimeLeft = IsChanceTime ? ChanceTimeLeft : page.Int("time_left") ?? NoTime;
        IsValidUpgrade = page.GetKey("upgrade_flag");
        IsValidTargetUi = page.GetKey("ui_target_flag");
        RecoverEpAlly = page.Int("recover_ep_ally") ?? 0;
        AdditionalBountyPoint = page.Int("add_bounty_point") ?? 0;
        BountyPointMax = page.Int("bounty_point_max") ?? 10;
    }

    /// <summary>The kinds of times that can drive the countdown.</summary>
    public enum ChanceTimeType { None, RotB, Battle }

    public ChanceTimeType ChanceTimeTypeData { get; }

    /// <summary>Whether the page began with a chance time, which the countdown shows instead of the event's own.</summary>
    public bool IsChanceTime => ChanceTimeLeft >= 1;

    /// <summary>The seconds that the player has from the start of the map, also when a reply brings them.</summary>
    public int TimeLeft { get; private set; }

    public bool IsValidUpgrade { get; }
    /// <summary>The points of new levels that the player has still to share out.</summary>
    public int AddStatusParams { get; set; }
    public int EpBase { get; private set; }
    public int CostBase { get; private set; }

    public bool IsValidTargetUi { get; }
    /// <summary>The ally who comes along, counting from 1; 0 for none.</summary>
    public int AssistAllyIndex { get; set; }
    public int RecoverEpAlly { get; }

    public int BountyPoint { get; private set; }
    public int AdditionalBountyPoint { get; }
    public int BountyPointMax { get; }

    // The choices that the last reply wants confirmed.
    public bool IsDispDialogAttack { get; private set; }
    public bool IsDispDialogAttackSkip { get; private set; }
    public bool IsDispDialogAttackAvoid { get; private set; }
    public bool IsDispDialogAttackAvoidSkip { get; private set; }
    public bool IsDispDialogAttackNormal { get; private set; }
    public bool IsDispDialogAttackNormalSkip { get; private set; }
    public bool IsDispDialogAttackMax { get; private set; }
    public bool IsDispDialogAttackMaxSkip { get; private set; }

    public void AddBountyPoint() => BountyPoint = (int)Math.Min(BountyPointMax, (long)BountyPoint + AdditionalBountyPoint);

    /// <summary>Tells whether the last reply wants a choice confirmed, given how the skip switch stands now.</summary>
    public bool MustConfirm(EncounterChoice choice) => choice switch
    {
        EncounterChoice.Avoid => IsBattleSkip ? IsDispDialogAttackAvoidSkip : IsDispDialogAttackAvoid,
        EncounterChoice.Normal => IsBattleSkip ? IsDispDialogAttackNormalSkip : IsDispDialogAttackNormal,
        EncounterChoice.Max => IsBattleSkip ? IsDispDialogAttackMaxSkip : IsDispDialogAttackMax,
        _ => IsBattleSkip ? IsDispDialogAttackSkip : IsDispDialogAttack,
    };

    /// <summary>Charges a step and grants what it brings.</summary>
    /// <returns>The credits that the step has brought.</returns>
    public int TakeStep(Random random)
    {
        int credits = (AddMoneyMin < AddMoneyMax ? random.Next(AddMoneyMin, AddMoneyMax) : AddMoneyMin) * AddMoneyCamp;
        EpNow -= EpPlayNum;
        ExpNow += ExpPlayNum;
        MoneyNow += credits;
        MoneyHistory.Add(credits);
        return credits;
    }

    /// <summary>Begins the next level if the EXP are enough. It carries the excess over and fills the EP; the next reply brings the new maxima.</summary>
    public bool TryLevelUp()
    {
        if (ExpMax <= 0 || ExpNow < ExpMax)
            return false;
        ExpNow -= ExpMax;
        EpNow = EpMax;
        return true;
    }

    /// <summary>Takes the values of a reply. Those that it lacks stay as they are, but confirmations that it lacks are off.</summary>
    public void UpdateValue(MapValues reply)
    {
        ReadCounters(reply);
        MoneyNow = reply.Int64("money_now") ?? MoneyNow;
        AddMoneyMin = reply.Int("add_money_min") ?? AddMoneyMin;
        AddMoneyMax = reply.Int("add_money_max") ?? AddMoneyMax;
        PlayerSearch = reply.Int("player_search") ?? PlayerSearch;
        AddStatusParams = reply.Int("add_status_params") ?? AddStatusParams;
        if (Enum.IsDefined(ChanceTimeTypeData))
            TimeLeft = reply.Int(ChanceTimeTypeData == ChanceTimeType.None ? "time_left" : "chance_time") ?? TimeLeft;

        IsDispDialogAttack = reply.GetKey("is_disp_dialog_atk");
        IsDispDialogAttackSkip = reply.GetKey("is_disp_dialog_atk_skip");
        IsDispDialogAttackAvoid = reply.GetKey("is_disp_dialog_atk_avoid");
        IsDispDialogAttackAvoidSkip = reply.GetKey("is_disp_dialog_atk_avoid_skip");
        IsDispDialogAttackNormal = reply.GetKey("is_disp_dialog_atk_normal");
        IsDispDialogAttackNormalSkip = reply.GetKey("is_disp_dialog_atk_normal_skip");
        IsDispDialogAttackMax = reply.GetKey("is_disp_dialog_atk_max");
        IsDispDialogAttackMaxSkip = reply.GetKey("is_disp_dialog_atk_max_skip");
    }

    void ReadCounters(MapValues values)
    {
        EpNow = values.Int("EP_now") ?? EpNow;
        EpMax = values.Int("EP_max") ?? EpMax;
        EpPlayNum = values.Int("EP_play_num") ?? EpPlayNum;
        ExpNow = values.Int64("EXP_now") ?? ExpNow;
        ExpMax = values.Int64("EXP_max") ?? ExpMax;
        ExpPlayNum = values.Int("EXP_play_num") ?? ExpPlayNum;
        BpNow = values.Int("BP_now") ?? BpNow;
        BpMax = values.Int("BP_max") ?? BpMax;
        Level = values.Int("lvl") ?? Level;
        AssistAllyIndex = values.Int("ally_help") ?? AssistAllyIndex;
        BountyPoint = values.Int("bounty_point") ?? BountyPoint;
        EpBase = values.Int("ep_base") ?? EpBase;
        CostBase = values.Int("cost_base") ?? CostBase;
    }
}
