namespace Orvo.MapBase;

/// <summary>The start or the goal: a mark on the road, with a light that breathes. A goal may be disguised as plain road.</summary>
sealed class MarkView : PieceView
{
    const string START_TEX_PATH = "2DImage/QuestMap/Start", GOAL1_TEX_PATH = "2DImage/QuestMap/Goal1", GOAL2_TEX_PATH = "2DImage/QuestMap/Goal2";

    /// <summary>The road under the mark, which is clear round its rings.</summary>
    public Quad Road = null!;

    public Quad FloorAdditive = null!;
    public SceneObject Beacon = null!;

    public override void Show()
    {
        base.Show();
        bool isMarked = !Piece.IsGoal || mapManager.Map.ShowsGoal(Piece);
        Tint(Road, Brightness);
        MapFloor.Object.IsActive = isMarked;
        FloorAdditive.Object.IsActive = isMarked;
        Beacon.IsActive = isMarked && Piece.IsGoal;
        if (Beacon.IsActive && !Piece.IsLightSeen)
            Piece.SeeLight();
    }

    protected override void ApplyMapTexture()
    {
        var pictures = World.The<Pictures>();
        Dress(Road, "load0");
        if (Piece.IsGoal)
            Dress(Road, $"load{Page.Text("goal_visible_image")}");
        MapFloor.texture = pictures[Piece.IsGoal ? GOAL1_TEX_PATH : START_TEX_PATH];
        MapFloor.order = SortingOrders.Floor(Piece.PieceTypeParam, isVisible: true);
        FloorAdditive.texture = pictures[Piece.IsGoal ? GOAL2_TEX_PATH : START_TEX_PATH];
        FloorAdditive.order = SortingOrders.Additive(Piece.PieceTypeParam);
        Beacon.Get<MapBillboard>()!.Initialize(mapManager.MapCamera.Object);
    }
}
