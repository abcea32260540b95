namespace Orvo.MapBase;

/// <summary>
/// The root of a map mode: knows its parts, and starts them in the order in which they need each other. A mode reads its own
/// parameters, places its own objects and begins its own game.
/// </summary>
abstract class MapManager : Component, IFacts
{
    const int StepsPerSecond = 30;

    /// <summary>Whether a press on a cell walks there. Arrows always work.</summary>
    public bool UsePathFinding;

    public MapParams MapParams { get; private set; } = null!;

    public MapPictures Pictures { get; private set; } = null!;

    public Map Map => field ??= Object.Find<Map>()!;

    public MapCamera MapCamera => field ??= Object.Find<MapCamera>()!;

    public MapPlayer MapPlayer => field ??= Object.Find<MapPlayer>()!;

    public MapUiManager MapUiManager => field ??= Object.Find<MapUiManager>()!;

    public MapNetworkManager MapNetworkManager => field ??= Object.Find<MapNetworkManager>()!;

    public MapBackground MapBackground => field ??= Object.Find<MapBackground>()!;

    /// <summary>Whether the board is dressed and uncovered.</summary>
    public bool IsStarted { get; private set; }

    public IReadOnlyDictionary<string, object?> Facts
    {
        get
        {
            var facts = new Dictionary<string, object?> { ["started"] = IsStarted };
            if (IsStarted)
                AddFacts(facts);
            return facts;
        }
    }

    protected abstract MapParams Parse(MapValues variables, MapValues images);

    /// <summary>Places the mode's objects once the board is built. The pictures that they ask for here are waited for.</summary>
    protected abstract void PlaceObjects();

    /// <summary>Begins the mode's game once all is on the screen, and sends its first post.</summary>
    protected abstract void GameStart();

    protected virtual void AddFacts(Dictionary<string, object?> facts)
    {
        var values = MapParams;
        var pieces = Map.Pieces;
        facts["cell"] = MapPlayer.point.ToString();
        facts["ep"] = values.EpNow;
        facts["epMax"] = values.EpMax;
        facts["bp"] = values.BpNow;
        facts["exp"] = values.ExpNow;
        facts["expMax"] = values.ExpMax;
        facts["level"] = values.Level;
        facts["credits"] = values.MoneyNow;
        facts["connecting"] = values.IsCommunication;
        facts["locked"] = MapUiManager.IsLocked;
        facts["panels"] = Object.All<MapPanel>().Where(static panel => panel.IsOpen).Select(static object? (panel) => panel.Object.Name).ToList();
        facts["revealed"] = pieces.Where(static piece => piece.IsVisible).Select(static object? (piece) => piece.Point.ToString()).ToList();
        facts["objects"] = pieces.Select(static piece => piece.MapObject).OfType<MapCard>().Select(static object? (card) => card.Facts).ToList();
    }

    protected override void OnStart() => StartRoutine(Open());

    protected override void OnDestroyed()
    {
        if (World.Find<MapUtil.OpenPage>() is { } page && page.Params == MapParams)
            page.Params = null;
    }

    IEnumerator<Wait> Open()
    {
        Controller.StartProcessing();
        var images = new MapValues(Controller.PageParams.Image);
        MapParams = Parse(new MapValues(Controller.PageParams.Variable, World.Log.Warning), images);
        World.The<MapUtil.OpenPage>().Params = MapParams;
        Pictures = Object.Add<MapPictures>();
        Pictures.Initialize(this);
        MapNetworkManager.Initialize(this);
        MapCamera.Initialize(this);
        Map.Initialize(this);
        if (Map.GetMapPiece(MapParams.PlayerPosition) == null)
        {
            MapController.GoHome($"The map is larger than {Map.MaxSide} cells a side, or has no cell {MapParams.PlayerPosition} for the player.");
            yield break;
        }

        PlaceObjects();
        MapPlayer.Initialize(this);
        MapCamera.JumpTo(MapPlayer.CameraTarget);
        MapBackground.Initialize(this);
        Clock.Rate = Clock.LoadingRate;
        while (!Pictures.IsLoadImageComplete())
            yield return Wait.Step;

        Map.ApplyMapTexture();
        MapUiManager.Initialize(this);
        MapSoundManager.Play(MapParams.VariableDic.Text("music_file"));
        Clock.Rate = StepsPerSecond;
        Controller.EndProcessing();
        IsStarted = true;
        MapUiManager.GameStart();
        GameStart();
    }
}
