namespace Orvo.MapBase;

using Orvo.Engine;

/// <summary>Shows an opponent and up to three answers, with an alarm. Every opening sets all of it, so nothing of the last one stays.</summary>
sealed class EncounterPanel : MapPanel
{
    const float AlarmPause = 2;

    public Text Title = null!, Name = null!, LvlValue = null!, CapacityValue = null!, Comment = null!, BpGaugeText = null!;
    public Image Card = null!, Insignia = null!, Header = null!;
    public SceneObject Numbers = null!, Bp = null!, BpCapsuleObj = null!, SkipUiObject = null!;
    public Gauge BpGauge = null!;
    public Button ButtonJump = null!, ButtonMax = null!, ButtonNormal = null!;

    Routine? _alarm;

    /// <param name="isBoss">A boss has a header in the colour of its side, and neither level nor cost.</param>
    /// <param name="repeatsAlarm">The alarm goes on until the player has answered.</param>
    public void Show(MapManager map, MapCard card, bool isBoss, bool repeatsAlarm = true)
    {
        var (page, record, pictures) = (map.MapParams.VariableDic, card.Record, World.The<Pictures>());
        Title.Set(page.Text(isBoss ? "ui_boss_encount_title" : "ui_enemy_encount_title"));
        Header.Object.IsActive = isBoss;
        Header.sprite = pictures[$"2DImage/QuestMap/HeaderBoss{(Enum.IsDefined(record.SideParams) ? record.SideParams : Side.Neutral)}"];
        Card.sprite = card.imageTexture ?? pictures["card/back"];
        Insignia.sprite = map.Pictures.GetTexture(record.InsigniaKey);
        Insignia.Object.IsActive = Insignia.sprite != null;
        Name.Set(record.Name);
        Numbers.IsActive = !isBoss;
        LvlValue.Set(record.Lvl);
        CapacityValue.Set(record.Capacity);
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

    public void ShowBp(MapParams state, bool isShown)
    {
        Bp.IsActive = isShown;
        BpGaugeText.Set($"{state.BpNow}/{state.BpMax}");
        MapMeter.Fill(BpGauge, state.BpNow, state.BpMax);
    }

    /// <summary>Answers that are null are hidden.</summary>
    /// <param name="attack">The gold one.</param>
    public void Offer(MapAnswer attack, MapAnswer? fullAttack = null, MapAnswer? other = null)
    {
        MapAnswer.Bind(ButtonNormal, attack);
        MapAnswer.Bind(ButtonMax, fullAttack);
        MapAnswer.Bind(ButtonJump, other);
    }

    /// <summary>The player stays on the board.</summary>
    public void End()
    {
        StopAlarm();
        Close();
    }

    void StopAlarm() => _alarm?.Stop();
}
