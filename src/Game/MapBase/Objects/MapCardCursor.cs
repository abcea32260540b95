namespace Orvo.MapBase;

using System.Numerics;
using Orvo.Engine;

/// <summary>The four arrows round the piece. They follow its state by themselves: each is there exactly when a press on it would walk.</summary>
sealed class MapCardCursor : MapBase<MapManager>
{
    /// <summary>How much further out an arrow stands that would lie behind the card.</summary>
    const float OverTheCard = 26;

    /// <summary>In the order of their ids.</summary>
    public List<SceneObject> arrows = [];

    public override void Initialize(MapManager manager)
    {
        base.Initialize(manager);
        Object.Get<Canvas>()!.camera = manager.MapCamera.Camera;
        Object.Get<MapBillboard>()!.Initialize(manager.MapCamera.Object);
        for (int i = 0; i < arrows.Count; i++)
        {
            int id = i + 1;
            arrows[i].Get<Button>()!.onClick.Add(() => manager.MapPlayer.MoveByButton(id));
        }
    }

    protected override void OnLateUpdate()
    {
        if (mapManager == null)
            return;
        var player = mapManager.MapPlayer;
        bool isWaiting = player is { CanWalk: true, moveSequence: MoveSequence.None };
        for (int i = 0; i < arrows.Count; i++)
        {
            var offset = MapPlayer.OffsetOf(i + 1);
            arrows[i].IsActive = isWaiting && player.OffersArrow(player.point + offset);
            if (arrows[i].IsActive)
                Place(arrows[i], Map.PositionOf(offset));
        }
    }

    /// <summary>Over the neighbour's floor, from whatever angle the page looks at the board.</summary>
    void Place(SceneObject arrow, Vector3 way)
    {
        var seen = new Vector2(Vector3.Dot(way, Object.Right), Vector3.Dot(way, Object.Up));
        var direction = seen == Vector2.Zero ? Vector2.UnitY : Vector2.Normalize(seen);
        arrow.Box!.AnchoredPosition = seen + direction * OverTheCard * Math.Max(0, direction.Y);
        arrow.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, MathF.Atan2(-direction.X, direction.Y));
    }
}
