namespace Orvo.MapBase;

using static Orvo.MapBase.MapUtil;

/// <summary>
/// Draws the cells that the camera sees, and lifts the dark from those that are revealed. A cell gets its objects when it first
/// comes into view, so the size of a board costs neither time at the start nor in a step.
/// </summary>
sealed class MapGround : MapBase<MapManager>
{
    /// <summary>How much brighter a revealed cell gets in a second: the dark is gone in a quarter of one.</summary>
    const float FLOOR_SHOW_SPEED = 2;

    /// <summary>Cells beyond the edge of the screen whose walls and lights may reach into it.</summary>
    const int Margin = 2;

    public Template floor = null!, floorAdditive = null!, wall = null!;
    public MapFog Fog = null!;
    public SceneObject Cells = null!;

    readonly Dictionary<MapPiece, PieceView> _views = [];
    readonly List<MapPiece> _fading = [];
    CellRange _inView;

    public void Reveal(MapPiece piece) => _fading.Add(piece);

    protected override void OnLateUpdate()
    {
        if (mapManager == null)
            return;
        var range = RangeInView();
        if (range == _inView && _fading.Count == 0)
            return;
        Fade();
        if (range != _inView)
            Show(range);
        Fog.Show(mapManager.Map, range);
    }

    CellRange RangeInView()
    {
        var camera = mapManager.MapCamera;
        var size = mapManager.Map.MapScale;
        var view = camera.Camera.Viewport;
        var min = size;
        var max = default(Point);
        ReadOnlySpan<Vector2> corners = [new(view.Left, view.Top), new(view.Right, view.Top), new(view.Left, view.Bottom), new(view.Right, view.Bottom)];
        foreach (var corner in corners)
        {
            if (camera.PointAt(corner) is not { } point)
                return new CellRange(default, size);
            min = new Point(Math.Min(min.x, point.x - Margin), Math.Min(min.y, point.y - Margin));
            max = new Point(Math.Max(max.x, point.x + Margin), Math.Max(max.y, point.y + Margin));
        }

        return new CellRange(new Point(Math.Max(0, min.x), Math.Max(0, min.y)), new Point(Math.Min(size.x, max.x), Math.Min(size.y, max.y)));
    }

    void Show(CellRange range)
    {
        foreach (var point in _inView)
        {
            if (!range.Contains(point) && mapManager.Map.GetMapPiece(point) is { } piece && _views.TryGetValue(piece, out var view))
                view.Object.IsActive = false;
        }

        foreach (var point in range)
        {
            if (mapManager.Map.GetMapPiece(point) is { PieceTypeGroupParam: not PieceTypeGroup.Undefined } piece)
                ViewOf(piece).Object.IsActive = true;
        }

        _inView = range;
    }

    PieceView ViewOf(MapPiece piece)
    {
        if (_views.TryGetValue(piece, out var view))
            return view;
        var template = piece.PieceTypeGroupParam switch { PieceTypeGroup.Obstacle => wall, PieceTypeGroup.Road => floor, _ => floorAdditive };
        view = template.Copy(Cells).Get<PieceView>()!;
        _views[piece] = view;
        view.Initialize(mapManager, piece);
        return view;
    }

    void Fade()
    {
        foreach (var piece in _fading)
        {
            piece.Light = Math.Min(1, piece.Light + Clock.Delta * FLOOR_SHOW_SPEED / (1 - PieceView.UNSEARCH_PIECE_COLOR));
            _views.GetValueOrDefault(piece)?.Show();
        }

        _fading.RemoveAll(static piece => piece.Light >= 1);
    }
}
