namespace Orvo.Editors;

/// <summary>Draws a <see cref="DeckGrid"/>, and tells where the player taps it and drags its cards.</summary>
sealed class EditorGrid : Component, IPressable, IClickable, IDraggable, IHoverable
{
    const float Gap = 2, BounceTime = 0.18f, BounceScale = 1.14f;

    /// <summary>A card for each anchor.</summary>
    [At("Over/Cards")]
    public SceneObject Cards = null!;

    /// <summary>A hint for each cell, shown while a card looks for a place.</summary>
    [At("Over/Hints")]
    public SceneObject Hints = null!;

    /// <summary>Outlines where the card would land.</summary>
    [At("Over/Target")]
    public SceneObject Target = null!;

    [At("Over/Follow")]
    public DeckEditFollow EditFollow = null!;

    DeckGrid _grid = new();
    CardSelection? _selection;

    /// <summary>The card that is being dragged. It stays in the grid until it is let go.</summary>
    Placement? _lifted;

    /// <summary>The card that is being dragged here from the list.</summary>
    CardSelection? _carried;
    Vector2 _pressed;
    bool _isHovered;
    int? _tappedCell;
    double _tappedAt;

    /// <summary>Raised by a tap on a cell.</summary>
    public event Action<int>? Tapped;

    /// <summary>Raised before a card of the grid is lifted.</summary>
    public event Action? Lifted;

    /// <summary>Raised when a card of the grid was dragged. It gets the card's anchor and the new one, which is null outside the grid.</summary>
    public event Action<int, int?>? Dropped;

    /// <summary>Raised when a card of the list was dragged here. It gets the card and its cell.</summary>
    public event Action<CardSelection, int>? Brought;

    /// <summary>The footprint of a card that covers one cell.</summary>
    Footprint Single => new(_grid.IsSupport ? CardSize._Support : CardSize._1_1);

    /// <summary>The distance from one cell to the next.</summary>
    Vector2 Pitch => (Object.Box!.Size + new Vector2(Gap)) / new Vector2(Single.Columns, Single.Rows);

    /// <summary>A point outside the grid.</summary>
    static Vector2 Nowhere => -Vector2.One;

    static string TapText => EditorTexts.PageText("tap_text");

    static string DragText => EditorTexts.PageText("drag_text");

    /// <summary>The card that looks for a place.</summary>
    DeckEditCard? Held => _lifted?.Card ?? (_selection is { isEditCard: true } ? _selection.Card : null);

    /// <summary>The card on the grid that the detail panel shows. It can be dragged on from there.</summary>
    Placement? Chosen => _selection?.Cell is { } cell ? _grid.GetDeckBlock(cell) : null;

    public void Show(DeckGrid grid, CardSelection? selection)
    {
        _grid = grid;
        _selection = selection;

        // A load may end while a card is in the air.
        if (_lifted != null && !ReferenceEquals(grid.GetDeckBlock(_lifted.Cell), _lifted))
            _lifted = null;
        if (_carried != selection)
            _carried = null;
        EditFollow.Object.IsActive = _lifted != null || _carried != null;
        for (int cell = 1; cell <= grid.Cells; cell++)
            SetCardInfo(Cards.Children[cell - 1], cell);
        UpdateFocusBlock();
    }

    /// <summary>Goes on with a drag that has pulled a card out of the list.</summary>
    public void Carry(CardSelection card)
    {
        _carried = card;
        _pressed = Nowhere;
        EditFollow.SetCard(card.Card, card.StackIntValue);
        EditFollow.IsLeaving = false;
        Show(_grid, card);
        World.The<Input>().PassDrag(Object);
    }

    /// <summary>Lets a card that has just been put on the grid land with a small overshoot.</summary>
    public void Bounce(int anchor)
    {
        var card = Cards.Children[anchor - 1];
        card.StopTweens();
        card.LocalScale = new Vector3(BounceScale);
        card.ScaleTo(Vector3.One, BounceTime, Ease.BackOut);
    }

    /// <summary>Gives up the press that is under way. A card in the air goes back to where it was.</summary>
    public void CancelDrag()
    {
        _pressed = Nowhere;
        _lifted = null;
        Show(_grid, _carried == null ? _selection : null);
    }

    Cursor IHoverable.OnHover(Pointer pointer)
    {
        _isHovered = true;
        return Held != null || (CellAt(PointOf(pointer)) is { } cell && _grid.GetDeckBlock(cell) != null) ? Cursor.Hand : Cursor.Arrow;
    }

    void IHoverable.OnHoverEnd() => _isHovered = false;

    void IPressable.OnPointerDown(Pointer pointer) => _pressed = PointOf(pointer);

    void IClickable.OnClick(Pointer pointer) => Tap(PointOf(pointer));

    void IDraggable.OnDragBegin(Pointer pointer)
    {
        if (_selection is { EditPatternData: EditPattern.FromCardList } || CellAt(_pressed) is not { } cell || _grid.GetDeckBlock(cell) == null)
            return;
        Lifted?.Invoke();
        _lifted = _grid.GetDeckBlock(cell)!;
        EditFollow.SetCard(_lifted.Card, _lifted.Units);
        Show(_grid, _selection);
    }

    void IDraggable.OnDrag(Pointer pointer)
    {
        var point = PointOf(pointer);
        if (_carried != null)
            Follow(_carried.Card, anchor: 1, point - Pitch / 2);
        if (_lifted == null)
            return;
        Follow(_lifted.Card, _lifted.Cell, point - _pressed);
        EditFollow.IsLeaving = CellAt(point) == null;
    }

    void IDraggable.OnDragEnd(Pointer pointer)
    {
        if (pointer.IsCanceled)
            CancelDrag();
        var point = PointOf(pointer);
        if (_carried is { } carried)
        {
            Show(_grid, null);
            if (CellAt(point) is { } cell)
                Brought?.Invoke(carried, cell);
            return;
        }

        if (_lifted is not { } lifted)
        {
            Tap(point); // an unsteady hand still means the cell that it stayed in
            return;
        }

        int? anchor = AnchorAt(point);
        _lifted = null;
        Dropped?.Invoke(lifted.Cell, anchor);
    }

    protected override void OnUpdate()
    {
        bool isDragged = _lifted != null || _carried != null;
        int? anchor = isDragged || (_isHovered && Held != null) ? AnchorAt(PointOf(World.The<Input>().Pointer)) : null;
        Target.IsActive = anchor != null;
        if (anchor != null)
            Place(Target, _grid.FootprintOf(Held!), anchor.Value);
    }

    /// <summary>The second half of a double click doesn't count: it would undo what the first one did.</summary>
    void Tap(Vector2 point)
    {
        if (CellAt(point) is not { } cell || cell != CellAt(_pressed))
            return;
        if (cell == _tappedCell && Clock.RealTime - _tappedAt < TextEditor.DoubleClick)
            return;
        _tappedCell = cell;
        _tappedAt = Clock.RealTime;
        Tapped?.Invoke(cell);
    }

    void SetCardInfo(SceneObject item, int cell)
    {
        if (_grid.GetDeckBlock(cell) is not { } placed || placed.Cell != cell || placed == _lifted)
        {
            item.IsActive = false;
            return;
        }

        bool isChosen = _selection?.Cell == cell;
        Place(item, _grid.FootprintOf(placed.Card), cell);
        item.Get<EditorCard>()!.Show(placed.Card, isChosen ? _selection!.StackIntValue : placed.Units, isChosen);
    }

    void UpdateFocusBlock()
    {
        for (int cell = 1; cell <= _grid.Cells; cell++)
            SetFocus(Hints.Children[cell - 1].Get<CellHint>()!, cell);
    }

    void SetFocus(CellHint hint, int cell)
    {
        var placed = _lifted ?? Chosen;
        var card = placed?.Card ?? Held;
        hint.Object.IsActive = card != null && (placed == _lifted || _grid.GetDeckBlock(cell) != placed); // a card that lies there stays in view
        if (!hint.Object.IsActive)
            return;
        var footprint = _grid.FootprintOf(card!);
        bool isFree = footprint.CellsAt(footprint.AnchorNear(cell)).All(covered => _grid.GetDeckBlock(covered) is not { } other || other == placed);
        hint.Free.IsActive = isFree;
        hint.Taken.IsActive = !isFree;
        hint.Swap.IsActive = placed == null; // a tap changes them only for a card of the list
        hint.Label.text = placed == null && _carried == null ? TapText : DragText;
    }

    /// <summary>Where the held card would be anchored. A dragged one keeps the cell by which it was grabbed under the pointer.</summary>
    int? AnchorAt(Vector2 point)
    {
        if (CellAt(point) is not { } cell)
            return null;
        var footprint = _grid.FootprintOf(Held!);
        if (_lifted == null)
            return footprint.AnchorNear(cell);
        var here = footprint.Locate(cell);
        var grabbed = footprint.Locate(CellAt(_pressed)!.Value);
        var anchor = footprint.Locate(_lifted.Cell);
        return footprint.AnchorNear(anchor.Row + here.Row - grabbed.Row, anchor.Column + here.Column - grabbed.Column);
    }

    int? CellAt(Vector2 point) => Vector2.Clamp(point, Vector2.Zero, Object.Box!.Size) == point
        ? Single.AnchorNear((int)((point.Y + Gap / 2) / Pitch.Y), (int)((point.X + Gap / 2) / Pitch.X))
        : null;

    /// <summary>The pointer's place, measured from the grid's upper left corner, y down.</summary>
    Vector2 PointOf(Pointer pointer) =>
        pointer.TryFind(Object, out var place) ? new Vector2(place.X - Object.Box!.Min.X, Object.Box.Max.Y - place.Y) : Nowhere;

    /// <summary>Shows the dragged card under the pointer. It stays whole at the edge of the game, since nothing is drawn beside that.</summary>
    void Follow(DeckEditCard card, int anchor, Vector2 shift)
    {
        var dragged = EditFollow.Object;
        Place(dragged, _grid.FootprintOf(card), anchor, shift);
        var canvas = Object.Above<Canvas>()!;
        var place = canvas.ToPixels(dragged);
        var game = World.The<Display>().Layout.Area;
        float inwards = Math.Clamp(0, game.Left - place.Left, game.Right - place.Right);
        dragged.Box!.AnchoredPosition += new Vector2(inwards / canvas.Scale, 0);
    }

    void Place(SceneObject item, Footprint footprint, int anchor, Vector2 shift = default)
    {
        var (row, column) = footprint.Locate(anchor);
        var corner = new Vector2(column, row) * Pitch + shift;
        item.Box!.Place(corner.X, corner.Y, footprint.Width * Pitch.X - Gap, footprint.Height * Pitch.Y - Gap);
    }
}
