namespace Orvo.Map;

using Orvo.MapBase;

/// <summary>The panel of a hunter, who hands over bounty points. The gauge fills with them.</summary>
sealed class BountyAllyInfo : MapPanel
{
    /// <summary>Seconds in which the gauge fills.</summary>
    const float FillTime = 1.5f;

    public Text Comment = null!, BountyPointText = null!;
    public Image Card = null!, EventLogo = null!;
    public Gauge BountyPointSlider = null!;
    public Button Button = null!;

    public void Show(QuestMapManager manager, MapCard ally)
    {
        var state = manager.QuestMapParams;
        AllyInfo.PlayGreeting();
        Comment.Set(ally.Record.Comment);
        Card.sprite = ally.imageTexture ?? World.The<Pictures>()["card/back"];
        EventLogo.sprite = manager.Pictures.GetTexture("ally_event_logo");
        EventLogo.Object.IsActive = EventLogo.sprite != null;

        int before = state.BountyPoint;
        state.AddBountyPoint();
        int after = state.BountyPoint;
        BountyPointText.Set($"{after} / {state.BountyPointMax}");
        manager.QuestMapUiManager.eventBattle.ShowGauge();
        Object.StopTweens();
        UpdateBountyPoint(before);
        Bind(Button, new MapAnswer(state.VariableDic.Text("bounty_ally_button_text") ?? "", () => PickUp(manager)));
        Open(() => Object.Count(before, after, FillTime, UpdateBountyPoint, Ease.QuadOut));

        void UpdateBountyPoint(double value) => MapMeter.Fill(BountyPointSlider, (float)value, state.BountyPointMax);
    }

    void PickUp(QuestMapManager manager)
    {
        MapSoundManager.PlayAccept();
        Close();
        manager.MapParams.GetBountyPointPosition = manager.MapPlayer.point;
        manager.QuestMapNetworkManager.CallbackStatus();
    }
}
