namespace Orvo.MapBase;

using static Orvo.MapBase.MapUtil;

/// <summary>The look of one cell. A part whose picture is missing stays as its template has it.</summary>
abstract class PieceView : MapBase<MapManager>
{
    /// <summary>The grey of a hidden cell, from which its reveal begins.</summary>
    public const float UNSEARCH_PIECE_COLOR = 0.5f;

    public Quad MapFloor = null!;

    /// <summary>The top of the slab on which the board lies, seen round the outer cells.</summary>
    public Quad Rim = null!;

    /// <summary>The side of the slab, seen below cells that have none in front.</summary>
    public Quad Edge = null!;

    protected MapPiece Piece { get; private set; } = null!;

    protected MapParams Params => mapManager.MapParams;

    protected float Brightness => float.Lerp(UNSEARCH_PIECE_COLOR, 1, Piece.Light);

    public void Initialize(MapManager manager, MapPiece piece)
    {
        Initialize(manager);
        Piece = piece;
        Object.Name = piece.Point.ToString();
        Object.LocalPosition = piece.Position;
        Dress(Edge, manager.Map.WallSpriteType == WALL_SPRITE_TYPE.Box ? "wall0" : "load0");
        Dress(Rim, "roof0");
        Edge.Object.IsActive = Lacks(0, 1);
        Rim.Object.IsActive = Lacks(0, 1) || Lacks(0, -1) || Lacks(1, 0) || Lacks(-1, 0);
        ApplyMapTexture();
        Show();

        bool Lacks(int x, int y) => manager.Map.GetMapPiece(piece.Point + new Point(x, y)) == null;
    }

    /// <summary>Shows how far the cell is revealed.</summary>
    public virtual void Show()
    {
        Tint(MapFloor, Brightness);
        Tint(Rim, float.Lerp(0.28f, 0.9f, Piece.Light));
        Tint(Edge, float.Lerp(0.22f, 0.65f, Piece.Light));
    }

    protected abstract void ApplyMapTexture();

    protected Picture? Texture(string name) => mapManager.Map.MapTextureDic.GetValueOrDefault(name);

    protected void Dress(Quad quad, string texture) => SetTexture(quad, "_MainTex", Texture(texture));

    protected static void Tint(Quad quad, float grey, float alpha = 1) => SetColor(quad, new Color(grey, grey, grey, alpha));
}
