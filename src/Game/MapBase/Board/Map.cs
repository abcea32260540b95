namespace Orvo.MapBase;

using static Orvo.MapBase.MapUtil;

/// <summary>The board: the cells that the page lists, and the pictures that dress them.</summary>
sealed class Map : MapBase<MapManager>
{
    /// <summary>Side of a cell in units of the world.</summary>
    public const int PIECE_SIZE = 60;

    /// <summary>The number of pictures of each family, such as "load0" to "load6".</summary>
    public const int MAX_TEX_NUM = 7;

    /// <summary>The most cells along a side of the board.</summary>
    public const int MaxSide = 100;

    /// <summary>Height of the floor. Objects stand at 0, with their middle.</summary>
    public const float FLOOR_BASE_HEIGHT = -42.5f;

    public static readonly Color MINIMAP_START_COLOR = Color.FromRgba(0x71D6FFFF);
    public static readonly Color MINIMAP_ENEMY_COLOR = Color.FromRgba(0xFF0000FF);
    public static readonly Color MINIMAP_ALLY_COLOR = Color.White;
    public static readonly Color MINIMAP_CONTAINER_COLOR = Color.FromRgba(0xFFFF00FF);
    public static readonly Color MINIMAP_UNSEARCH_COLOR = Color.FromRgba(0x808080FF);

    static readonly (string Key, string Name)[] MapTextureKeyArray =
        [("load_img_id", "load"), ("barrier_wall", "wall"), ("barrier_roof", "roof"), ("load_scroll", "load_effect"), ("roof_scroll", "roof_effect")];

    public MapGround Ground = null!;

    /// <summary>The parent of all that stands on cells.</summary>
    public SceneObject Objects = null!;

    readonly List<MapPiece> _pieces = [];

    /// <summary>One more than the largest column and row, since cells count from 1.</summary>
    public Point MapScale { get; private set; }

    public WALL_SPRITE_TYPE WallSpriteType { get; private set; }

    /// <summary>The cells, column by column.</summary>
    public IReadOnlyList<MapPiece> Pieces => _pieces;

    /// <summary>The cells by column and row; null where the page lists none.</summary>
    public MapPiece?[,] MapPieceArray { get; private set; } = new MapPiece?[0, 0];

    /// <summary>The cells by names such as "3_12".</summary>
    public Dictionary<string, MapPiece> MapPieceDic => field ??= _pieces.ToDictionary(static piece => piece.Point.ToString());

    /// <summary>What each cell is to a route, by column and row.</summary>
    public PieceTypeAstar[,] MapAstar { get; private set; } = new PieceTypeAstar[0, 0];

    /// <summary>The pictures that have arrived, by names such as "load0" and "roof2".</summary>
    public Dictionary<string, Picture> MapTextureDic { get; } = [];

    /// <summary>A number that grows whenever the small map would look different.</summary>
    public int Version { get; set; }

    static IEnumerable<(string Key, string Name)> TextureSlots =>
        from family in MapTextureKeyArray from slot in Enumerable.Range(0, MAX_TEX_NUM) select ($"{family.Key}[{slot}]", $"{family.Name}{slot}");

    public static Vector3 PositionOf(Point point) => new(-point.x * PIECE_SIZE, 0, point.y * PIECE_SIZE);

    public static Vector3 FloorOf(Point point) => PositionOf(point) with { Y = FLOOR_BASE_HEIGHT };

    public static Point PointAt(Vector3 position) => new((int)MathF.Round(-position.X / PIECE_SIZE), (int)MathF.Round(position.Z / PIECE_SIZE));

    /// <summary>Reads the board from the page. One that is too large gets no cells.</summary>
    public override void Initialize(MapManager manager)
    {
        base.Initialize(manager);
        WallSpriteType = (WALL_SPRITE_TYPE?)Page.Int("wall_sprite_type") is { } style && Enum.IsDefined(style) ? style : WALL_SPRITE_TYPE.Box;
        if (Page.Point("map_scale_x", "map_scale_y") is not { x: >= 0 and <= MaxSide, y: >= 0 and <= MaxSide } largest)
            return;

        MapScale = largest + new Point(1, 1);
        MapPieceArray = new MapPiece?[MapScale.x, MapScale.y];
        MapAstar = new PieceTypeAstar[MapScale.x, MapScale.y];
        for (int x = 1; x < MapScale.x; x++)
        {
            for (int y = 1; y < MapScale.y; y++)
                AddPiece(new Point(x, y));
        }

        SetWeather();
        LoadMapTexture();
    }

    /// <summary>Tells whether every tile that the page names has come or failed.</summary>
    public bool IsLoadImageComplete() => TextureSlots.All(slot => mapManager.Pictures.HasSettled(slot.Key));

    public MapPiece?[,] GetMapPieceArray() => MapPieceArray;

    public MapPiece? GetMapPiece(Point point) =>
        point.x >= 0 && point.y >= 0 && point.x < MapScale.x && point.y < MapScale.y ? MapPieceArray[point.x, point.y] : null;

    public bool isExistMapObject(Point point) => GetMapPiece(point)?.MapObject != null;

    public bool IsWalkable(Point point) => GetMapPiece(point) != null && MapAstar[point.x, point.y] == PieceTypeAstar.Road;

    /// <summary>Tells whether a goal looks like one, and not like road.</summary>
    public bool ShowsGoal(MapPiece piece) =>
        piece.IsGoal && mapManager.MapParams is { IsGoalHide: false } page && (page.IsGoalVisible || page.IsMapAllOpen || (piece.WasHidden && piece.IsVisible));

    /// <summary>Begins to draw the cells in view, once the pictures are there.</summary>
    public void ApplyMapTexture() => Ground.Initialize(mapManager);

    /// <summary>Paints every cell of the small map for what stands on it.</summary>
    public void SetMiniMap()
    {
        foreach (var piece in _pieces)
        {
            if (piece.MapObject is { } card)
                piece.SetMiniMap(card.MapObjectParamsData);
            else
                piece.SetMiniMap(piece.PieceTypeParam);
        }
    }

    internal void OnRevealed(MapPiece piece)
    {
        Version++;
        Ground.Reveal(piece);
    }

    internal Color? MiniMapColorOf(MapObjectParams kind) => (kind, mapManager.MapParams) switch
    {
        (MapObjectParams.Boss, { IsSearchBoss: true }) or (MapObjectParams.Enemy, { IsSearchEnemy: true }) => MINIMAP_ENEMY_COLOR,
        (MapObjectParams.Ally, { IsSearchAlly: true }) => MINIMAP_ALLY_COLOR,
        (MapObjectParams.Item, { IsSearchItem: true }) => MINIMAP_CONTAINER_COLOR,
        (MapObjectParams.Popup, { IsSearchItem: true }) or (MapObjectParams.None, _) => MINIMAP_UNSEARCH_COLOR,
        _ => null,
    };

    void AddPiece(Point point)
    {
        if ((PieceType?)Page.Int($"map{point}") is not { } type || type == PieceType.None || !Enum.IsDefined(type))
            return;
        if (type == PieceType.Road7)
            World.Log.Warning($"The cell {point} has the code {(int)type}, which has no look.");

        // Only an empty value hides: "0" and a missing key are open.
        string openKey = $"is_map_open{point}";
        bool isVisible = mapManager.MapParams.IsMapAllOpen || !Page.Contains(openKey) || Page.CheckKeyNotEmpty(openKey);
        var piece = new MapPiece(this, point, type, isVisible);
        if (piece.IsGoal && Page.GetKey("goal_seen"))
            piece.SeeLight();
        MapPieceArray[point.x, point.y] = piece;
        MapAstar[point.x, point.y] = piece.IsWalkable ? PieceTypeAstar.Road
            : piece.IsObstacle ? PieceTypeAstar.Obstacle
            : PieceTypeAstar.None;
        _pieces.Add(piece);
    }

    void SetWeather() => mapManager.Object.Find<MapWeather>()!.Initialize(mapManager);

    void LoadMapTexture()
    {
        foreach (var (key, name) in TextureSlots)
            mapManager.Pictures.LoadImage(key, picture => MapTextureDic[name] = picture);
    }
}
