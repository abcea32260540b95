namespace Orvo.Map;

using Orvo.MapBase;

/// <summary>The quest map's exchange, and the hand-over of battles to the server's pages.</summary>
sealed class QuestMapNetworkManager : MapNetworkManager
{
    QuestMapManager Quest => (QuestMapManager)mapManager;

    public override void CallbackStatus() => CallbackStatus(null);

    /// <param name="finishAction">Called once the reply has been applied.</param>
    public void CallbackStatus(Action? finishAction, IReadOnlyDictionary<string, string>? addDic = null, string urlKey = "callback_status") =>
        Post(new MapPost { UrlKey = urlKey, Fields = addDic, Apply = UpdateValue, Then = _ => finishAction?.Invoke() });

    /// <summary>Leaves for the battle. The address names no opponent: it is the one on the cell that the last post has stored.</summary>
    public void CallbackMapEvent(bool isMaxAttack)
    {
        if (!Quest.MapParams.IsBattleSkip)
            CallbackCommunication("callback_map_event");
        else
            CallbackCommunication(isMaxAttack ? "callback_map_event_max_skip" : "callback_map_event_skip");
    }

    public void CallbackMapEventAvoid() => CallbackNoCommunication("callback_map_event_avoid");

    void UpdateValue(MapValues reply)
    {
        if (!Enum.IsDefined(Quest.QuestMapParams.ChanceTimeTypeData))
            World.Log.Warning("ChanceTimeType is invalid.");
        Quest.QuestMapParams.UpdateValue(reply);
        Quest.QuestMapUiManager.DisplayUpdate(reply);
    }
}
