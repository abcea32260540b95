/*
 * Draws the board's pieces as coloured tiles in one mesh and moves a ring to the player's cell.
 * Initialize measures the board in cells; OnLateUpdate then rebuilds the mesh when the map's
 * version or the box's size has changed, and places the ring every frame. Tiles and ring share
 * PlaceOf, so they stay aligned.
 */
namespace Orvo.MapBase;

using SkiaSharp;
using static Orvo.MapBase.MapUtil;

/// <summary>The whole board from above, fitted into its box, with a ring for the player. All cells are one mesh.</summary>
sealed class MiniMap : MapBase<MapManager>
{
    /// <summary>The smallest ring, in layout units.</summary>
    const float LeastRing = 6;

    static readonly Vector3 UsualOffset = new(0, -500, 0);

    public Mesh Tiles = null!;
    public SceneObject Ring = null!;
    public Color hidden, wall, road, goal;

    /// <summary>
    /// Middle, shift and extent of the board, all in cells; _pitch turns them into layout units.
    /// </summary>
    Vector2 _middle, _shift, _cells;
    (int Version, Vector2 Size) _shown = (-1, default);
    float _pitch;

    public override void Initialize(MapManager manager)
    {
        base.Initialize(manager);
        // Needs at least one piece, since Min and Max throw on an empty list of numbers.
        var pieces = manager.Map.Pieces;
        var min = new Vector2(pieces.Min(static piece => piece.Point.x), pieces.Min(static piece => piece.Point.y));
        var max = new Vector2(pieces.Max(static piece => piece.Point.x), pieces.Max(static piece => piece.Point.y));
        _middle = (min + max) / 2;
        // Both end cells count: x from 0 to 9 makes 10 columns with the middle at 4.5.
        _cells = max - min + Vector2.One;

        // The page moves the one who looks, so the board goes the other way.
        var offset = ((Page.Vector("minimap_camera_offset") ?? UsualOffset) - UsualOffset) / Map.PIECE_SIZE;
        var camera = manager.MapCamera.Object;
        _shift = -new Vector2(Vector3.Dot(offset, camera.Right), Vector3.Dot(offset, camera.Up));
    }

    protected override void OnLateUpdate()
    {
        if (mapManager == null)
            return;
        var now = (mapManager.Map.Version, Object.Box!.Size);
        // A change of a piece that leaves the version as it was doesn't show until the next
        // rebuild.
        if (now != _shown)
        {
            _shown = now;
            Build(now.Size);
        }

        Ring.Box!.AnchoredPosition = PlaceOf(mapManager.MapPlayer.point);
    }

    void Build(Vector2 size)
    {
        // The tighter side decides: 10 by 5 cells in a box of 200 by 150 get min(20, 30) = 20
        // units each.
        _pitch = Math.Min(size.X / _cells.X, size.Y / _cells.Y);
        Ring.Box!.Size = new Vector2(Math.Max(LeastRing, _pitch * 1.1f));
        Tiles.Surfaces.Clear();
        var pieces = mapManager.Map.Pieces;
        for (int i = 0; i < pieces.Count; i++)
        {
            var corner = PlaceOf(pieces[i].Point) + new Vector2(-0.46f, 0.46f) * _pitch;
            var tile = default(Corners);
            tile.Place(Matrix4x4.Identity, corner.X, corner.Y, corner.X + _pitch, corner.Y - _pitch);
            tile.Paint(SKRect.Create(1, 1), ColorOf(pieces[i]).ToTint());
            Tiles.Surfaces.Add(tile);
        }
    }

    /// <summary>
    /// Rows count downwards while layout y grows upwards, hence the swapped y. Build must have set
    /// _pitch first.
    /// </summary>
    Vector2 PlaceOf(Point point) => (new Vector2(point.x - _middle.X, _middle.Y - point.y) + _shift) * _pitch;

    /// <summary>
    /// The first match wins: a piece's own colour, then hidden, wall, goal and road, so an unseen
    /// goal isn't given away by the goal colour.
    /// </summary>
    Color ColorOf(MapPiece piece) =>
        piece.MiniMapColor ?? (!piece.IsVisible && !piece.IsLightSeen ? hidden : !piece.IsWalkable ? wall : mapManager.Map.ShowsGoal(piece) ? goal : road);
}
