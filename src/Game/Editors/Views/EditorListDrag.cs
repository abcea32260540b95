namespace Orvo.Editors;

/// <summary>A drag scrolls the list, until it leaves that at the top: then it has pulled the card out on which it began.</summary>
sealed class EditorListDrag : Component, IDraggable
{
    DeckEditCard? _card;
    Vector2 _offset;

    /// <summary>Takes a card out of the list, and returns whether that was possible.</summary>
    public Func<DeckEditCard, bool>? Lift;

    void IDraggable.OnDragBegin(Pointer pointer)
    {
        _card = pointer.Pressed?.Above<EditorListCard>()?.Card;
        _offset = Object.Get<Scroll>()!.Offset;
    }

    void IDraggable.OnDrag(Pointer pointer)
    {
        if (_card is not { } card || !pointer.TryFind(Object, out var place) || place.Y <= Object.Box!.Max.Y)
            return;
        _card = null;
        if (Lift!(card))
            Object.Get<Scroll>()!.MoveTo(_offset); // only the card was meant to move
    }

    void IDraggable.OnDragEnd(Pointer pointer) => _card = null;
}
