/*
 * Ties the quest map's parts to the board that its base class runs. Parse turns the page's values
 * into the map's counters, PlaceObjects initializes the managers of the object kinds one after
 * another, and GameStart lets the player arrive on the first cell and sees to the opening post.
 * The typed properties are the way by which the quest classes reach each other, and AddFacts reads
 * the current state through them.
 */
namespace Orvo.Map;

using Orvo.MapBase;

/// <summary>The quest map: a board that is walked arrow by arrow, with enemies, allies and containers in the dark.</summary>
sealed class QuestMapManager : MapManager
{
    /// <summary>
    /// The cast holds because Parse makes the params as this type.
    /// </summary>
    public QuestMapParams QuestMapParams => (QuestMapParams)MapParams;

    public QuestMapPlayer QuestMapPlayer => (QuestMapPlayer)MapPlayer;

    public QuestMapUiManager QuestMapUiManager => (QuestMapUiManager)MapUiManager;

    public QuestMapNetworkManager QuestMapNetworkManager => (QuestMapNetworkManager)MapNetworkManager;

    /// <summary>
    /// Looked up on first use and then kept, like the managers below.
    /// </summary>
    public QuestMapImageManager QuestMapImageManager => field ??= Object.Get<QuestMapImageManager>()!;

    public QuestMapPopupEventManager QuestMapPopupEventManager => field ??= Object.Get<QuestMapPopupEventManager>()!;

    public QuestMapItemManager QuestMapItemManager => field ??= Object.Get<QuestMapItemManager>()!;

    public QuestMapAllyManager QuestMapAllyManager => field ??= Object.Get<QuestMapAllyManager>()!;

    public QuestMapEnemyManager QuestMapEnemyManager => field ??= Object.Get<QuestMapEnemyManager>()!;

    public QuestMapBossManager QuestMapBossManager => field ??= Object.Get<QuestMapBossManager>()!;

    public QuestMapCutinManager QuestMapCutinManager => field ??= Object.Get<QuestMapCutinManager>()!;

    protected override MapParams Parse(MapValues variables, MapValues images) => new QuestMapParams(variables, images);

    /// <summary>Places the objects, kind by kind. On a shared cell the later kind wins.</summary>
    protected override void PlaceObjects()
    {
        QuestMapImageManager.Initialize(this);
        QuestMapPopupEventManager.Initialize(this);
        QuestMapItemManager.Initialize(this);
        QuestMapAllyManager.Initialize(this);
        QuestMapEnemyManager.Initialize(this);
        QuestMapBossManager.Initialize(this);
        QuestMapCutinManager.Initialize(this);
    }

    protected override void GameStart()
    {
        // Arriving comes first because it may start a post itself, for instance when an enemy on
        // the first cell must be reported at once. The status is asked for here only if no post is
        // running, so that the opening does not send two.
        QuestMapPlayer.GameStart();
        if (!MapParams.IsCommunication)
            QuestMapNetworkManager.CallbackStatus();
    }

    protected override void AddFacts(Dictionary<string, object?> facts)
    {
        base.AddFacts(facts);
        var state = QuestMapParams;
        var hud = QuestMapUiManager;
        facts["containers"] = hud.Containers.ItemDic.ToDictionary(static pair => pair.Key.ToString(), static object? (pair) => pair.Value);
        facts["ally"] = state.AssistAllyIndex;
        facts["search"] = state.IsTargetSearch;
        facts["bounty"] = state.BountyPoint;
        facts["points"] = state.AddStatusParams;
        facts["skip"] = state.IsBattleSkip;
        facts["time"] = hud.TimeLimit.SecondsLeft;
    }
}
