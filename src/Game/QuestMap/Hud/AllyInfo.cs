namespace Orvo.Map;

using Orvo.MapBase;

/// <summary>The panel of an ally, who either tells where the opponents hide, or comes along.</summary>
sealed class AllyInfo : MapPanel
{
    public Text Name = null!, Comment = null!, RecoverEpText = null!;
    public Image Card = null!;
    public SceneObject Recover = null!;
    public Button ButtonMapDetail = null!, ButtonAssist = null!;

    public static void PlayGreeting() => MapSoundManager.Play("se_gacha_letter_hr", "se_sys_window_opn", "se_battle_win");

    public void Show(QuestMapManager manager, MapCard ally)
    {
        var state = manager.QuestMapParams;
        var page = state.VariableDic;
        PlayGreeting();
        Name.Set(ally.Record.Name);
        Comment.Set(ally.Record.Comment);
        Card.sprite = ally.imageTexture ?? World.The<Pictures>()["card/back"];
        Recover.IsActive = state.RecoverEpAlly >= 1;
        RecoverEpText.Set($"+{state.RecoverEpAlly}");
        if (Recover.IsActive)
            MapSoundManager.Play("se_factionbattle_recovery_up");

        string assistKey = state.AssistAllyIndex >= 1 ? "together_ally_text_assist" : "ally_text_assist";
        Bind(ButtonMapDetail, new MapAnswer(page.Text("ally_text_tell") ?? "", () => Tell(manager)));
        Bind(ButtonAssist, new MapAnswer(page.Text(assistKey) ?? "", () => Assist(manager, ally)));
        Open();
    }

    void Tell(QuestMapManager manager)
    {
        var state = manager.MapParams;
        MapSoundManager.PlayAccept();
        Close();
        state.TellAllyBossPosition = manager.MapPlayer.point;
        state.IsTargetSearch = true;
        manager.QuestMapNetworkManager.CallbackStatus(() =>
        {
            MapSoundManager.Play("se_fusion_may_2");
            manager.QuestMapBossManager.ShowIcon();
            manager.QuestMapEnemyManager.ShowIcon();
            manager.QuestMapUiManager.OpenMapDetail(state.VariableDic.Text("boss_hiding_text"));
        });
    }

    void Assist(QuestMapManager manager, MapCard ally)
    {
        MapSoundManager.PlayAccept();
        Close();
        manager.MapParams.TogetherAllyPosition = manager.MapPlayer.point;
        manager.QuestMapParams.AssistAllyIndex = ally.Index;
        manager.QuestMapUiManager.ShowAssistAlly(ally.imageTexture);
        manager.QuestMapNetworkManager.CallbackStatus();
    }
}
