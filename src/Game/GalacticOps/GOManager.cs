namespace Orvo.GalacticOperations;

using Orvo.MapBase;
using static Orvo.MapBase.MapUtil;

/// <summary>The root of the galactic operations: a game in turns, in which the server answers each turn of the player with a script.</summary>
sealed class GOManager : MapManager
{
    public GOParams GOParams => (GOParams)MapParams;

    public GOPlayer GOPlayer => (GOPlayer)MapPlayer;

    public GOUiManager GOUiManager => (GOUiManager)MapUiManager;

    public GONetworkManager GONetworkManager => (GONetworkManager)MapNetworkManager;

    public GOEnemyManager GOEnemyManager => field ??= Object.Get<GOEnemyManager>()!;

    public GOItemManager GOItemManager => field ??= Object.Get<GOItemManager>()!;

    public GOTraderManager GOTraderManager => field ??= Object.Get<GOTraderManager>()!;

    public GOTurnManager GOTurnManager => field ??= Object.Get<GOTurnManager>()!;

    public GOCardManager GOCardManager => field ??= Object.Get<GOCardManager>()!;

    public GOMusic Music { get; private set; } = null!;

    /// <summary>Places what a page or a reply lists and the board doesn't have yet.</summary>
    public void Create(MapValues values)
    {
        GOItemManager.Create(values);
        GOEnemyManager.Create(values);
        GOTraderManager.Create(values);
    }

    /// <summary>
    /// Decides which object a cell shows, after something has come to it or left it. An enemy stands over a trader, and both over
    /// an item, which waits beneath.
    /// </summary>
    public void Restack(Point cell)
    {
        var piece = Map.GetMapPiece(cell)!;
        piece.MapObject = (MapCard?)GOEnemyManager.At(cell) ?? (MapCard?)GOTraderManager.At(cell) ?? GOItemManager.At(cell);
        piece.ClearMiniMap();
        if (piece.MapObject is { IsInvisible: false } card)
            piece.SetMiniMap(card.MapObjectParamsData);
    }

    protected override MapParams Parse(MapValues variables, MapValues images) => new GOParams(variables, images, World.Log.Warning);

    protected override void PlaceObjects()
    {
        Music = new GOMusic(MapParams.VariableDic, static label => MapSoundManager.Play(label));
        foreach (var part in new MapBase<GOManager>[] { GOItemManager, GOEnemyManager, GOTraderManager, GOTurnManager, GOCardManager })
            part.Initialize(this);
        Create(MapParams.VariableDic);
    }

    protected override void GameStart() => GONetworkManager.GameStart();

    protected override void AddFacts(Dictionary<string, object?> facts)
    {
        base.AddFacts(facts);
        facts["hp"] = GOParams.HpNow;
        facts["hpMax"] = GOParams.HpMax;
        facts["turn"] = GOPlayer.IsTurnOpen ? "player" : GOTurnManager.IsPlaying ? "enemy" : "none";
        facts["steps"] = GOPlayer.StepsLeft;
        facts["lit"] = GOPlayer.movableArea.Lit.Select(static object? (cell) => cell.ToString()).ToList();
        facts["containers"] = GOPlayer.ItemDic.ToDictionary(static found => found.Key.ToString(), static object? (found) => found.Value);
        facts["enemies"] = GOEnemyManager.Enemies.Select(static object? (enemy) => enemy.Facts).ToList();
    }
}
