namespace Orvo.MapBase;

/// <summary>
/// The encounter panel: it shows an opponent and up to three answers, with an alarm. Every opening sets all of it, so nothing of
/// the last one stays.
/// </summary>
sealed class BattleUi : MapPanel
{
    /// <summary>Seconds between two sounds of the alarm.</summary>
    const float AlarmPause = 2;

    public Text TitleText = null!, Name = null!, LvlValue = null!, CapacityValue = null!, Comment = null!, BpGaugeText = null!;
    public Image Card = null!, Insignia = null!, Header = null!;
    public SceneObject Numbers = null!, Bp = null!, BpCapsuleObj = null!, SkipUiObject = null!;
    public Gauge BpGaugeFill = null!;
    public Button ButtonJump = null!, ButtonMax = null!, ButtonNormal = null!;

    Routine? _alarm;

    /// <param name="repeatsAlarm">Whether the alarm goes on until the player has answered.</param>
    public void SetEnemyUi(MapManager map, MapCard card, bool repeatsAlarm = true)
    {
        Header.Object.IsActive = false;
        Numbers.IsActive = true;
        LvlValue.Set(card.Record.Lvl);
        CapacityValue.Set(card.Record.Capacity);
        Show(map, card, "ui_enemy_encount_title", repeatsAlarm);
    }

    /// <summary>Shows a boss, who has a header in the colour of his side, and neither level nor cost.</summary>
    public void SetBossUi(MapManager map, MapCard card)
    {
        var side = Enum.IsDefined(card.Record.SideParams) ? card.Record.SideParams : Side.Neutral;
        Header.sprite = World.The<Pictures>()[$"2DImage/QuestMap/HeaderBoss{side}"];
        Header.Object.IsActive = true;
        Numbers.IsActive = false;
        Show(map, card, "ui_boss_encount_title", repeatsAlarm: true);
    }

    public void ShowBp(MapParams state, bool isShown)
    {
        Bp.IsActive = isShown;
        BpGaugeText.Set($"{state.BpNow}/{state.BpMax}");
        MapMeter.Fill(BpGaugeFill, state.BpNow, state.BpMax);
    }

    /// <summary>Offers the answers; those that are null are hidden.</summary>
    /// <param name="attack">The answer on the gold button.</param>
    public void Offer(MapAnswer attack, MapAnswer? fullAttack = null, MapAnswer? other = null)
    {
        Bind(ButtonNormal, attack);
        Bind(ButtonMax, fullAttack);
        Bind(ButtonJump, other);
    }

    /// <summary>Closes the panel; the player stays on the board.</summary>
    public void End()
    {
        StopAlarm();
        Close();
    }

    void Show(MapManager map, MapCard card, string titleKey, bool repeatsAlarm)
    {
        var page = map.MapParams.VariableDic;
        var record = card.Record;
        TitleText.Set(page.Text(titleKey));
        Card.sprite = card.imageTexture ?? World.The<Pictures>()["card/back"];
        Insignia.sprite = map.Pictures.GetTexture(record.InsigniaKey);
        Insignia.Object.IsActive = Insignia.sprite != null;
        Name.Set(record.Name);
        Comment.Set(record.Comment);
        Comment.Object.IsActive = record.Comment != "";
        BpCapsuleObj.IsActive = page.CheckKey("bp_capsule_label") && page.CheckKey("bp_capsule_num");
        SkipUiObject.IsActive = map.MapParams.IsValidSkipUi;
        Open();

        MapSoundManager.PlayEncounter();
        StopAlarm();
        if (repeatsAlarm)
            _alarm = StartRoutine(MapSoundManager.PlayLoop(MapSoundManager.Alarm, AlarmPause));
    }

    void StopAlarm() => _alarm?.Stop();
}
