namespace Orvo.Map;

using Orvo.MapBase;

/// <summary>The quest map: a board that is walked arrow by arrow, with enemies, allies and containers in the dark.</summary>
sealed class QuestMapManager : MapManager
{
    public QuestMapParams QuestMapParams => (QuestMapParams)MapParams;

    public QuestMapPlayer QuestMapPlayer => (QuestMapPlayer)MapPlayer;

    public QuestMapUiManager QuestMapUiManager => (QuestMapUiManager)MapUiManager;

    public QuestMapNetworkManager QuestMapNetworkManager => (QuestMapNetworkManager)MapNetworkManager;

    public QuestMapObjects Objects => field ??= new QuestMapObjects(this);

    protected override MapParams Parse(MapValues variables, MapValues images) => new QuestMapParams(variables, images);

    protected override void PlaceObjects() => Objects.Place();

    protected override void GameStart()
    {
        QuestMapPlayer.GameStart();
        if (!MapParams.IsCommunication)
            QuestMapNetworkManager.CallbackStatus();
    }

    protected override void AddFacts(Dictionary<string, object?> facts)
    {
        base.AddFacts(facts);
        var (state, hud) = (QuestMapParams, QuestMapUiManager);
        facts["containers"] = hud.Containers.ItemDic.ToDictionary(static pair => pair.Key.ToString(), static object? (pair) => pair.Value);
        facts["ally"] = state.AssistAllyIndex;
        facts["search"] = state.IsTargetSearch;
        facts["bounty"] = state.BountyPoint;
        facts["points"] = state.AddStatusParams;
        facts["skip"] = state.IsBattleSkip;
        facts["time"] = hud.TimeLimit.SecondsLeft;
    }
}
