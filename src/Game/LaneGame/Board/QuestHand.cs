namespace Orvo.Quest;

/// <summary>The slots below the board, and the pointer that carries a card from them to a lane.</summary>
public sealed class QuestHand : Component
{
    public QuestGameManager manager = null!;
    public QuestBoard board = null!;
    public Template slot = null!, marker = null!;

    /// <summary>How far above the first line a held card can be carried.</summary>
    public float height = 100;

    /// <summary>How far a held card is lifted towards the camera.</summary>
    public float hoverHeight = 20;

    readonly List<SceneObject> _slots = [];
    readonly List<(SceneObject Marker, SceneObject Light)> _lanes = [];
    int _hoveredSlot = -1;

    /// <summary>The place of the held card.</summary>
    public Vector3 HeldAt { get; private set; }

    public float CardScale => Framing.HandScale(_slots.Count);

    /// <summary>The card under the pointer, if a press would take it up.</summary>
    public QuestCard? Hovered => _hoveredSlot >= 0 && manager.TakesPointer && Player.Hands[_hoveredSlot] is { } card && Player.CanPay(card) ? card : null;

    QuestPlayer Player => manager.Game.Player;

    BoardFraming Framing => board.camera.Framing;

    Camera Camera => board.camera.camera;

    /// <summary>The lane nearest to the held card; -1 while that is below the board.</summary>
    int RowUnderCard
    {
        get
        {
            if (HeldAt.Y < board.GetAnchorPosition(0, 0).Y)
                return -1;
            int nearest = 0;
            for (int row = 1; row < board.Rows; row++)
            {
                if (Vector3.Distance(HeldAt, board.GetAnchorPosition(0, row)) < Vector3.Distance(HeldAt, board.GetAnchorPosition(0, nearest)))
                    nearest = row;
            }

            return nearest;
        }
    }

    public void Build(int slots)
    {
        for (int i = 0; i < slots; i++)
            _slots.Add(slot.Copy(Object));
        for (int row = 0; row < board.Rows; row++)
        {
            var lane = marker.Copy(Object);
            lane.Position = board.GetAnchorPosition(0, row);
            _lanes.Add((lane, lane.Find("Light")!));
        }
    }

    public Vector3 SlotPosition(int index) => Framing.Slot(index, _slots.Count);

    /// <param name="pixel">Null when the pointer has left the hand.</param>
    public void Hover(Vector2? pixel) => _hoveredSlot = pixel is { } at ? SlotAt(at) : -1;

    public void Grab(Vector2 pixel)
    {
        _hoveredSlot = -1;
        int pressed = manager.TakesPointer ? SlotAt(pixel) : -1;
        if (pressed < 0)
            return;
        Player.Grab(pressed);
        Carry(pixel);
    }

    public void Drop(Vector2 pixel)
    {
        Carry(pixel);
        Player.Release(manager.TakesPointer ? RowUnderCard : -1);
    }

    /// <summary>Keeps the held card under the pointer. A pause, auto play or the end of the game returns it to its slot.</summary>
    public void FollowPointer()
    {
        if (!manager.TakesPointer)
            Player.Release();
        if (Player.SelectedCard != null)
            Carry(World.The<Input>().Pointer.Pixel);
        ShowLanes(Player.SelectedCard);
    }

    protected override void OnLateUpdate()
    {
        for (int i = 0; i < _slots.Count; i++)
        {
            _slots[i].Position = SlotPosition(i);
            _slots[i].LocalRotation = Framing.Rotation;
            _slots[i].LocalScale = new Vector3(CardScale);
        }
    }

    /// <returns>The slot under the pointer; -1 when there is none.</returns>
    int SlotAt(Vector2 pixel)
    {
        if (!Camera.RayAt(pixel).TryHit(SlotPosition(0), Framing.Forward, out var hit))
            return -1;
        var reach = QuestCardFace.Size * CardScale / 2;
        for (int i = 0; i < _slots.Count; i++)
        {
            var way = hit - SlotPosition(i);
            if (Math.Abs(way.X) <= reach.X && Math.Abs(Vector3.Dot(way, Framing.Up)) <= reach.Y)
                return i;
        }

        return -1;
    }

    /// <summary>
    /// Moves the held card to the pointer, but keeps it between the outer slots, and between the hand and a little above the first
    /// line. Pixels count downwards.
    /// </summary>
    void Carry(Vector2 pixel)
    {
        Vector3 left = Camera.ToPixels(Framing.Slot(0, 2)), right = Camera.ToPixels(Framing.Slot(1, 2));
        float top = Camera.ToPixels(board.GetAnchorPosition(0, 0) + Vector3.UnitY * height).Y;
        pixel = Vector2.Clamp(pixel, new Vector2(left.X, top), new Vector2(right.X, left.Y));
        if (Camera.RayAt(pixel).TryHit(SlotPosition(0) - Framing.Forward * hoverHeight, Framing.Forward, out var hit))
            HeldAt = hit;
    }

    /// <summary>Marks the lanes that would take the card, and lights the one that it is over. A vehicle may be let go over any.</summary>
    void ShowLanes(QuestCard? held)
    {
        int under = held == null ? -1 : RowUnderCard;
        for (int row = 0; row < _lanes.Count; row++)
        {
            _lanes[row].Marker.IsActive = held != null && held.Game.Stage.CanPut(held, row);
            _lanes[row].Light.IsActive = row == under;
        }
    }
}
