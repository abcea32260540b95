namespace Orvo.MapBase;

using static Orvo.MapBase.MapUtil;

/// <summary>One cell: its kind, whether it has been revealed, and what stands on it. <see cref="MapGround"/> draws those in view.</summary>
sealed class MapPiece(Map map, Point point, PieceType type, bool isVisible)
{
    public Point Point => point;

    public PieceType PieceTypeParam => type;

    public PieceTypeGroup PieceTypeGroupParam => GetPieceTypeGroup();

    public bool IsWalkable => PieceTypeGroupParam is PieceTypeGroup.Road or PieceTypeGroup.Start or PieceTypeGroup.Goal;

    public bool IsObstacle => PieceTypeGroupParam == PieceTypeGroup.Obstacle;

    public bool IsGoal => type == PieceType.Goal;

    /// <summary>The place of objects on the cell. The floor lies <see cref="Map.FLOOR_BASE_HEIGHT"/> from there.</summary>
    public Vector3 Position => Map.PositionOf(point);

    public bool IsVisible { get; private set; } = isVisible;

    /// <summary>Whether the cell was hidden when the map opened.</summary>
    public bool WasHidden { get; } = !isVisible;

    /// <summary>Whether the goal's light, which shines out of the dark, has been in view.</summary>
    public bool IsLightSeen { get; private set; }

    /// <summary>How far the dark has lifted, from 0 to 1.</summary>
    public float Light { get; set; } = isVisible ? 1 : 0;

    public MapCard? MapObject { get; set; }

    /// <summary>The cell's colour on the small map, if something has painted it.</summary>
    public Color? MiniMapColor { get; private set; } = type == PieceType.Start ? Map.MINIMAP_START_COLOR : null;

    public PieceTypeGroup GetPieceTypeGroup() => type switch
    {
        >= PieceType.Obstacle1 and <= PieceType.Obstacle3 => PieceTypeGroup.Obstacle,
        >= PieceType.Road1 and <= PieceType.Road6 => PieceTypeGroup.Road,
        PieceType.Start => PieceTypeGroup.Start,
        PieceType.Goal => PieceTypeGroup.Goal,
        _ => PieceTypeGroup.Undefined,
    };

    /// <summary>Reveals the cell and what stands on it, once.</summary>
    public void Show()
    {
        if (IsVisible)
            return;
        IsVisible = true;
        map.OnRevealed(this);
        MapObject?.OnRevealed();
    }

    /// <summary>Puts the goal on the small map, once its light has come into view.</summary>
    public void SeeLight()
    {
        IsLightSeen = true;
        map.Version++;
    }

    /// <summary>Paints the cell on the small map for what stands on it, as far as the page lets that kind be searched for.</summary>
    public void SetMiniMap(MapObjectParams kind, bool isDisableSearch = false)
    {
        if (IsWalkable && (!isDisableSearch || kind == MapObjectParams.None) && map.MiniMapColorOf(kind) is { } color)
            PaintMiniMap(color);
    }

    /// <summary>Lets the small map show the cell itself again, as if nothing had ever stood on it.</summary>
    public void ClearMiniMap() => PaintMiniMap(type == PieceType.Start ? Map.MINIMAP_START_COLOR : null);

    /// <summary>Gives the start its colour back, once nothing stands on it.</summary>
    public void SetMiniMap(PieceType pieceType)
    {
        if (pieceType == PieceType.Start)
            PaintMiniMap(Map.MINIMAP_START_COLOR);
    }

    public void PaintMiniMap(Color? color)
    {
        MiniMapColor = color;
        map.Version++;
    }
}
