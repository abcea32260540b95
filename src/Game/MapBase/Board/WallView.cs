namespace Orvo.MapBase;

/// <summary>An obstacle, in the board's wall style. Until it is revealed it looks like road, unless the page wants walls to be seen.</summary>
sealed class WallView : PieceView
{
    const float HEIGHT_SCALE_RATIO = 30;

    public SceneObject ObstacleBox = null!, ObstacleSprite = null!;
    public Quad Roof = null!, Wall = null!;
    public List<Quad> sides = [];
    public ScrollLayer FloorAnimation = null!, RoofAnimation = null!;
    public SceneObject Rain = null!;

    WALL_SPRITE_TYPE Style => mapManager.Map.WallSpriteType;

    SceneObject MapObstacle => Style == WALL_SPRITE_TYPE.Box ? ObstacleBox : ObstacleSprite;

    int Kind => Piece.PieceTypeParam - PieceType.Obstacle1;

    /// <summary>Tells how much darker a side is for the way it faces: 0 to 1.</summary>
    public static float Shade(float degrees) => MathF.Round(MathF.Pow(degrees / 270, 2), 1, MidpointRounding.AwayFromZero);

    public override void Show()
    {
        base.Show();
        float shown = Params.IsWallVisible ? 1 : Piece.Light;
        MapObstacle.IsActive = shown > 0;
        MapObstacle.Get<Group>()!.alpha = shown;
        MapFloor.Object.IsActive = Style == WALL_SPRITE_TYPE.SpriteRoad || (Style == WALL_SPRITE_TYPE.Box && shown < 1);

        float grey = Params.IsWallVisible ? 1 : Brightness;
        Tint(Roof, grey);
        Tint(Wall, grey);
        foreach (var side in sides)
            Tint(side, grey * (1 - 0.75f * Shade(side.Object.LocalAngles.Y)));
    }

    protected override void ApplyMapTexture()
    {
        Dress(MapFloor, $"load{Kind}");
        MapFloor.order = SortingOrders.Floor(Piece.PieceTypeParam, isVisible: true);
        if (Style == WALL_SPRITE_TYPE.Sprite)
        {
            Rim.Object.IsActive = false;
            Edge.Object.IsActive = false;
        }

        if (Style == WALL_SPRITE_TYPE.Box)
            ApplyWallBox();
        else
            ApplyWallSprite();
        if (Style == WALL_SPRITE_TYPE.SpriteRoad)
            ApplyWallSpriteRoad();
    }

    void ApplyWallBox()
    {
        if (Page.Float($"map_height{Piece.Point}") is { } height)
        {
            ObstacleBox.LocalScale = new Vector3(1, height, 1);
            ObstacleBox.LocalPosition = new Vector3(0, Map.FLOOR_BASE_HEIGHT + height * HEIGHT_SCALE_RATIO, 0);
        }

        Dress(Roof, $"roof{Kind}");
        RoofAnimation.Show(Texture($"roof_effect{Kind}"), Params.PieceRoofScroll, SortingOrders.Wall);
        Rain.IsActive = Params.IsRaining;

        // There is no depth buffer that would hide the sides which face away.
        var sight = Vector3.Transform(Vector3.UnitZ, mapManager.MapCamera.RestingRotation);
        foreach (var side in sides)
        {
            Dress(side, $"wall{Kind}");
            side.Object.IsActive = Vector3.Dot(side.Object.Forward, sight) > 0.01f;
        }
    }

    void ApplyWallSprite()
    {
        Dress(Wall, $"wall{Kind}");
        ObstacleSprite.Get<MapBillboard>()!.Initialize(mapManager.MapCamera.Object);
    }

    void ApplyWallSpriteRoad()
    {
        FloorAnimation.Show(Texture($"roof_effect{Kind}"), Params.PieceRoofScroll, MapFloor.order + 1);
        if (Params.IsChangeSortOrder)
            Wall.order = Params.SortOrderWallSpriteRoad;
        if ((Page.Float("wall_sprite_pos_x"), Page.Float("wall_sprite_pos_y"), Page.Float("wall_sprite_pos_z")) is ({ } x, { } y, { } z))
            Wall.Object.LocalPosition = new Vector3(x, y, z);
    }
}
