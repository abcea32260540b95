namespace Orvo.GalacticOperations;

using Orvo.Apps;
using Orvo.Localizations;
using Orvo.MapBase;

/// <summary>Opens the panels of the operations: what each says, and where its answers lead.</summary>
sealed class GOPanels : MapBase<GOManager>
{
    const string Click = "se_sys_menu_entr", Strike = "se_sys_tap_start_btl";

    public MapDialog SectorClearAnim = null!, LoseAnim = null!;
    public CheckPointPanel SectorClearCheckPointAnim = null!;
    public TraderInfo traderInfo = null!;

    GOEnemy? _enemy;

    GOParams State => mapManager.GOParams;

    GOUiManager Hud => mapManager.GOUiManager;

    GONetworkManager Server => mapManager.GONetworkManager;

    public void EncountEnemy(GOEnemy enemy)
    {
        _enemy = enemy;
        MapSoundManager.Play("se_fusion_1stflick");
        mapManager.Music.PlayEncounter();
        Hud.battleUi.SetEnemyUi(mapManager, enemy, repeatsAlarm: false);
        Hud.battleUi.ShowBp(State, State.MaxAttackEnemyFlag && Page.Contains("bp_now") && Page.Contains("bp_max"));
        ToggleBattleUi();
    }

    /// <summary>Offers the attacks. Only a battle that is skipped can be fought with a full one.</summary>
    public void ToggleBattleUi()
    {
        if (State is { MaxAttackEnemyFlag: true, IsBattleSkip: true })
            TypeMaxAttack();
        else
            TypeNormalAttack();
    }

    public void UnableAttack() =>
        Hud.ExaustAnim.Ask(Word("dialog_unable_battle_text"), RecoverOrLeave(), new MapAnswer(Word("ui_cancel_text"), Hud.ExaustAnim.Close, IsCancel: true));

    public void ExaustHp() =>
        Hud.ExaustAnim.Ask(Word("caution_hp_text_out"), RecoverOrLeave(), new MapAnswer(Word("ui_right_text"), Server.CallbackUiLeft));

    public void ExaustBp() => Hud.ExaustAnim.Ask(
        Word("battle_points"),
        new MapAnswer(LocalizationManager.Instance.GetValue("UNITY_CLIENT_NEXT"), Server.CallbackBpEnd),
        new MapAnswer(Word("ui_cancel_text"), Hud.ExaustAnim.Close, IsCancel: true));

    public void EncountTrader(GOTrader trader)
    {
        MapSoundManager.Play("se_gacha_letter_hr", "se_sys_window_opn");
        traderInfo.Show(
            Page,
            trader.imageTexture,
            new MapAnswer(Word("ui_trader_text"), Accept),
            new MapAnswer(Word("ui_trader_cancel_text"), Decline));

        void Accept()
        {
            MapSoundManager.PlayAccept();
            traderInfo.Interactable = false;
            Server.CallbackEvent();
        }

        void Decline()
        {
            MapSoundManager.PlayAccept();
            Confirm(traderInfo, "dialog_trader_text", "ui_trader_cancel_text", Server.CallbackEventCancel);
        }
    }

    public void Goal()
    {
        MapSoundManager.Play("se_area_clear");
        if (State.HasCheckPoint)
            CheckPoint();
        else
            NoCheckPoint();
    }

    public void NoCheckPoint()
    {
        string sentence = Word("ui_sector_clear"); // not every server has a word for it
        if (sentence == "")
            sentence = LocalizationManager.Instance.GetValue("MAP_SECTOR_CLEAR");
        SectorClearAnim.Ask(sentence, new MapAnswer(Word("ui_next_text"), Server.CallbackNext), title: Word("turn_text"));
    }

    public void CheckPoint()
    {
        SectorClearCheckPointAnim.Show(
            State.HpMax,
            mapManager.GOPlayer.ItemDic,
            new MapAnswer(Word("ui_next_text"), () => Ask("dialog_continue_text", "ui_continue_text", Server.CallbackNext)),
            new MapAnswer(Word("ui_escape_text"), () => Ask("dialog_escape_text", "ui_escape_text", Server.CallbackEscape)));

        void Ask(string questionKey, string labelKey, Action exit)
        {
            MapSoundManager.Play(Click);
            Confirm(SectorClearCheckPointAnim, questionKey, labelKey, exit);
        }
    }

    public void Lose()
    {
        MapSoundManager.Play("bg_oldruvan_2");
        StartRoutine(MapSoundManager.PlaySoundAsync("se_battle_lose_letter", 1, randomize: false));
        Hud.EndEnemyTurn();
        LoseAnim.Ask(Word("lose_text"), new MapAnswer(Word("ui_next_text"), Server.CallbackHpEnd), title: Word("turn_text"));
    }

    void TypeNormalAttack() =>
        Hud.battleUi.Offer(new MapAnswer(Word("ui_battle_text"), () => AttackEnemy(State.MaxAttackEnemyFlag ? Click : Strike, isMaxAttack: false)));

    void TypeMaxAttack() => Hud.battleUi.Offer(
        new MapAnswer(Word("command_battle_normal"), () => AttackEnemy(Strike, isMaxAttack: false), Word("attack_normal_text")),
        new MapAnswer(Word("command_battle_max"), () => AttackEnemy(Strike, isMaxAttack: true), Word("attack_max_text")));

    void AttackEnemy(string sound, bool isMaxAttack)
    {
        MapSoundManager.Play(sound);
        if (isMaxAttack && State.BpNow < GOParams.MaxAttackBp)
        {
            MapSoundManager.Play(Click);
            ExaustBp();
            return;
        }

        Hud.battleUi.Interactable = false;
        mapManager.GOPlayer.TurnEnd();
        Server.CallbackBattle(_enemy!.point, isMaxAttack);
        if (!State.IsBattleSkip)
            return;
        Hud.battleUi.End();
        mapManager.Music.Resume();
    }

    MapAnswer RecoverOrLeave()
    {
        return State.isEpEnough ? new MapAnswer(Word("ui_recover_text"), Recover) : new MapAnswer(Word("ui_next_text"), Server.CallbackEpEnd);

        void Recover()
        {
            Hud.ExaustAnim.Close();
            mapManager.GOPlayer.Rest();
        }
    }

    void Confirm(MapPanel panel, string questionKey, string labelKey, Action exit)
    {
        var dialog = AlertDialog.ShowQuestion("", Word(questionKey), new(enabled: true, Word("ui_cancel_text")), new(enabled: true, Word(labelKey), () =>
        {
            panel.Interactable = false;
            exit();
        }));
        dialog.CloseButtonEnabled = false;
        dialog.EndsWithScreen = true;
        dialog.Recommended = AlertDialog.Answers.None;
    }

    string Word(string key) => Page.Text(key) ?? "";
}
