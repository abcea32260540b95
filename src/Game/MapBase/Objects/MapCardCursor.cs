namespace Orvo.MapBase;

using static Orvo.MapBase.MapUtil;

/// <summary>The four arrows round the piece. They follow its state by themselves: each is there exactly when a press on it would walk.</summary>
sealed class MapCardCursor : MapBase<MapManager>
{
    /// <summary>How much further out an arrow stands that would lie behind the card.</summary>
    const float OverTheCard = 26;

    /// <summary>The arrows in the order of their ids.</summary>
    public List<SceneObject> arrows = [];

    /// <summary>Whether an arrow may point at an enemy.</summary>
    public bool isCoverEnemy = true;

    /// <summary>Tells whether there is a cell with nothing on it.</summary>
    public bool isExistPiece(Point point) => mapManager.Map.GetMapPiece(point) is { MapObject: null };

    public void Show() => Object.IsActive = true;

    public void Hide() => Object.IsActive = false;

    public override void Initialize(MapManager manager)
    {
        base.Initialize(manager);
        Object.Get<Canvas>()!.camera = manager.MapCamera.Camera;
        Object.Get<MapBillboard>()!.Initialize(manager.MapCamera.Object);
        for (int i = 0; i < arrows.Count; i++)
        {
            int id = i + 1;
            arrows[i].Get<Button>()!.onClick.Add(() => manager.MapPlayer.MoveByButton(id));
            if (manager.UsePathFinding) // then the cells round an arrow take clicks, too
                arrows[i].Box!.Size = arrows[i].Find("Cursor")!.Box!.Size;
        }
    }

    public void UpdateSelf(Point point, MoveSequence moveSequence)
    {
        bool isWaiting = mapManager.MapPlayer.CanWalk && moveSequence == MoveSequence.None;
        for (int i = 0; i < arrows.Count; i++)
        {
            var offset = MapPlayer.OffsetOf(i + 1);
            arrows[i].IsActive = isWaiting && PointsAt(point + offset);
            if (arrows[i].IsActive)
                Place(arrows[i], Map.PositionOf(offset));
        }
    }

    protected override void OnLateUpdate()
    {
        if (mapManager?.MapPlayer is { } player)
            UpdateSelf(player.point, player.moveSequence);
    }

    bool PointsAt(Point target) => mapManager.MapPlayer.OffersArrow(target)
        && (isCoverEnemy || mapManager.Map.GetMapPiece(target)?.MapObject is not { MapObjectParamsData: MapObjectParams.Enemy });

    /// <summary>Puts an arrow over the neighbour's floor, from whatever angle the page looks at the board.</summary>
    void Place(SceneObject arrow, Vector3 way)
    {
        var seen = new Vector2(Vector3.Dot(way, Object.Right), Vector3.Dot(way, Object.Up));
        var direction = seen == Vector2.Zero ? Vector2.UnitY : Vector2.Normalize(seen);
        arrow.Box!.AnchoredPosition = seen + direction * OverTheCard * Math.Max(0, direction.Y);
        arrow.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, MathF.Atan2(-direction.X, direction.Y));
    }
}
