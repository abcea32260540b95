/*
 * Dresses a road cell with a floor picture, a scrolling layer and rain, whose pictures and drawing
 * order follow from the road type.
 */
namespace Orvo.MapBase;

/// <summary>A cell of road.</summary>
sealed class FloorView : PieceView
{
    public ScrollLayer FloorAnimation = null!;
    public Quad Rain = null!;

    public override void Show()
    {
        base.Show();
        MapFloor.order = SortingOrders.Floor(Piece.PieceTypeParam, Piece.Light >= 1);
    }

    protected override void ApplyMapTexture()
    {
        var type = Piece.PieceTypeParam;
        // Counted from Road1, which therefore takes "load0" and "load_effect0".
        int kind = type - PieceType.Road1;
        Dress(MapFloor, $"load{kind}");
        FloorAnimation.Show(Texture($"load_effect{kind}"), Params.PieceFloorScroll, SortingOrders.Additive(type));
        Rain.order = SortingOrders.Rain(type);
        Rain.Object.IsActive = Params.IsRaining;
    }
}
