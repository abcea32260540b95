/*
 * Runs one encounter on the battle panel. Open dresses the panel, starts the music and calls
 * ToggleBattleUi, which picks the set of answers from the card's record and the page's switches. A
 * click on an answer goes to Choose, which either opens a confirmation dialog or locks the panel
 * and passes the choice to AttackEnemy or Avoid, and these post it. State, Page and Panel are
 * looked up through the manager at each use, so ToggleBattleUi can run again after the skip switch
 * has changed.
 */
namespace Orvo.Map;

using Orvo.MapBase;

/// <summary>One meeting with an enemy or a boss: which answers the panel offers, and where each leads.</summary>
sealed class RivalEncounter(QuestMapManager manager, MapCard card)
{
    QuestMapParams State => manager.QuestMapParams;

    MapValues Page => State.VariableDic;

    BattleUi Panel => manager.MapUiManager.battleUi;

    QuestMapNetworkManager Network => manager.QuestMapNetworkManager;

    /// <summary>
    /// Everything but UiType.Enemy counts as a boss here, an intruder included.
    /// </summary>
    bool IsBoss => card.UiTypeData != UiType.Enemy;

    /// <summary>Whether the opponent offers the full attack. His own word on it wins over the page's switches.</summary>
    bool IsMaxAttack
    {
        get
        {
            // A record that defines the value wins even when it says no; the page's flags count
            // only where it is undefined.
            if (card.Record.IsMaxAttack.Defined)
                return card.Record.IsMaxAttack.Enabled;
            return IsBoss ? State.MaxAttackBossFlag : State.MaxAttackEnemyFlag;
        }
    }

    public void Open()
    {
        if (IsBoss)
            Panel.SetBossUi(manager, card);
        else
            Panel.SetEnemyUi(manager, card);
        MapSoundManager.Play(Page.Text(card.UiTypeData switch
        {
            UiType.Boss => "boss_music_file",
            UiType.Intruder => "intruder_music_file",
            _ => "change_music_file",
        }));
        ToggleBattleUi();
    }

    /// <summary>Lays the panel out for how the skip switch stands.</summary>
    public void ToggleBattleUi()
    {
        bool isAvoid = card.Record.IsAvoid;
        var (attack, hasMax) = EncounterChoices.Of(isAvoid, IsMaxAttack, State.IsBattleSkip);
        // An opponent who can be avoided and has no full attack shows no BP, even if the page has
        // both keys.
        Panel.ShowBp(State, Page.CheckKey("BP_now") && Page.CheckKey("BP_max") && (IsMaxAttack || !isAvoid));
        // Avoiding is tested first, since it sets the layout whatever attack says. Otherwise
        // Normal stands for the pair of normal and full attack, and any other value for the single
        // battle button.
        if (isAvoid)
            TypeAvoid(hasMax);
        else if (attack == EncounterChoice.Normal)
            TypeMaxAttack();
        else
            TypeNormalAttack();
    }

    void TypeAvoid(bool hasMax) =>
        Panel.Offer(NormalAttack(), hasMax ? MaxAttack() : null, Answer(EncounterChoice.Avoid, Page.Text("command_avoid"), Page.Text("avoid_text")));

    void TypeMaxAttack() => Panel.Offer(NormalAttack(), MaxAttack());

    void TypeNormalAttack() => Panel.Offer(Answer(EncounterChoice.Battle, card.Record.CommandBattle));

    MapAnswer MaxAttack() => Answer(EncounterChoice.Max, Page.Text("command_battle_max"), Page.Text("attack_max_text"));

    MapAnswer NormalAttack()
    {
        string? plain = Page.Text("command_battle");
        string? normal = Page.Text("command_battle_normal");
        // The skip switch decides which label is preferred, and the other one fills in when that
        // is missing. If both are missing, Answer turns the null into an empty label.
        string? label = State.IsBattleSkip ? normal ?? plain : plain ?? normal;
        return Answer(EncounterChoice.Normal, label, IsMaxAttack ? Page.Text("attack_normal_text") : null);
    }

    MapAnswer Answer(EncounterChoice choice, string? label, string? note = null) => new(label ?? "", () => Choose(choice), note ?? "");

    void Choose(EncounterChoice choice)
    {
        // Asked at the click, not when the button is built, so it follows the state of that
        // moment.
        bool mustConfirm = State.MustConfirm(choice);
        // Normal and Max without a confirmation are silent here, because AttackEnemy plays their
        // start sound.
        if (mustConfirm || choice is EncounterChoice.Battle or EncounterChoice.Avoid)
            MapSoundManager.Play("se_sys_menu_entr");
        if (mustConfirm)
        {
            string suffix = choice.Suffix(State.IsBattleSkip);
            // One suffix names both the text of the dialog and the callback that is posted on
            // consent. The panel isn't locked on this path.
            manager.MapUiManager.DispAttackDialog($"disp_atk_dialog{suffix}_text", () => Network.CallbackCommunication("callback_atk_dialog" + suffix));
            return;
        }

        // Locked before anything is posted, so that a second click can't send another answer.
        Panel.Interactable = false;
        if (choice == EncounterChoice.Avoid)
            Avoid();
        else
            AttackEnemy(choice);
    }

    void AttackEnemy(EncounterChoice choice)
    {
        if (choice != EncounterChoice.Battle || !IsMaxAttack)
            MapSoundManager.Play("se_sys_tap_start_btl");
        // Max alone sends true; Normal and Battle both send false.
        Network.CallbackMapEvent(choice == EncounterChoice.Max);
    }

    /// <summary>
    /// The reply leads back to the map if the page sets is_skip_avoid, and else to the avoid event.
    /// The cell and the card's index tell the server which opponent is meant.
    /// </summary>
    void Avoid() => Network.CallbackStatus(
        Page.GetKey("is_skip_avoid") ? StayOnMap : Network.CallbackMapEventAvoid,
        new Dictionary<string, string> { ["avoid_point"] = card.point.ToString(), ["avoid_index"] = StatusBody.Number(card.Index) });

    void StayOnMap()
    {
        Panel.End();
        MapSoundManager.Play(Page.Text("music_file"));
    }
}
