namespace Orvo.MapBase;

using Orvo.Engine;
using static Orvo.MapBase.MapUtil;

/// <summary>The look of one cell. A part whose picture is missing stays as its template has it.</summary>
abstract class PieceView : MapBase<MapManager>
{
    /// <summary>The grey of a hidden cell, from which its reveal begins.</summary>
    const float UNSEARCH_PIECE_COLOR = 0.5f;

    public Quad Floor = null!;

    /// <summary>The side of the board, below cells that have no neighbour in front.</summary>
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
        Dress(Edge, manager.Map.WallSpriteType == WallSpriteType.Box ? "wall0" : "load0");
        ApplyMapTexture();
        Edge.Object.IsActive &= manager.Map.GetMapPiece(piece.Point + new Point(0, 1)) == null;
        Show();
    }

    /// <summary>Shows how far the cell is revealed.</summary>
    public virtual void Show()
    {
        Tint(Floor, Brightness);
        Tint(Edge, 0.12f + 0.4f * Piece.Light);
    }

    protected abstract void ApplyMapTexture();

    protected Picture? Texture(string name) => mapManager.Map.MapTextureDic.GetValueOrDefault(name);

    protected void Dress(Quad quad, string texture) => quad.texture = Texture(texture) ?? quad.texture;

    protected static void Tint(Quad quad, float grey, float alpha = 1) => quad.color = new Color(grey, grey, grey, alpha);
}
