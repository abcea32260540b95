namespace Orvo.MapBase;

using static Orvo.MapBase.MapUtil;

/// <summary>The dark over hidden cells. It is one mesh whose corners blend between neighbours, which gives it a soft edge.</summary>
sealed class MapFog : Component
{
    const float Half = Map.PIECE_SIZE / 2f;

    Mesh Mesh => field ??= Object.Get<Mesh>()!;

    public void Show(Map map, CellRange range)
    {
        Mesh.Surfaces.Clear();
        foreach (var point in range)
        {
            if (map.GetMapPiece(point) is not { } piece)
                continue;
            AddQuarter(map, piece, -1, -1);
            AddQuarter(map, piece, 1, -1);
            AddQuarter(map, piece, -1, 1);
            AddQuarter(map, piece, 1, 1);
        }
    }

    /// <summary>Adds the dark from the middle of a cell to one of its corners.</summary>
    void AddQuarter(Map map, MapPiece piece, int x, int y)
    {
        float own = 1 - piece.Light;
        float? beside = DarkAt(x, 0), behind = DarkAt(0, y), across = DarkAt(x, y);
        float corner = (own + (beside ?? 0) + (behind ?? 0) + (across ?? 0)) / (1 + Count(beside) + Count(behind) + Count(across));
        if (corner == 0)
            return;
        var middle = Map.FloorOf(piece.Point);
        Mesh.Surfaces.Add(new Corners
        {
            TopLeft = At(0, 0, own),
            TopRight = At(x, 0, (own + (beside ?? own)) / 2),
            BottomLeft = At(0, y, (own + (behind ?? own)) / 2),
            BottomRight = At(x, y, corner),
        });

        float? DarkAt(int right, int down) => 1 - map.GetMapPiece(piece.Point + new Point(right, down))?.Light;

        static int Count(float? dark) => dark == null ? 0 : 1;

        Corner At(int right, int down, float dark) =>
            new() { Position = middle + new Vector3(-right * Half, 0, down * Half), Uv = new Vector2(0.5f), Tint = Color.White.ToTint(dark) };
    }
}
