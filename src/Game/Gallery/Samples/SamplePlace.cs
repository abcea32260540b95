namespace Orvo.Gallery;

/// <summary>A place for a card. Empty ones draw nothing while nothing is dragged, and so are not in the way of others.</summary>
sealed class SamplePlace : Component, IDraggable, IOverlapped
{
    [At("Card")]
    public Image card = null!;

    [At("Frame")]
    public Image frame = null!;

    SampleGrid Grid => Object.Above<SampleGrid>()!;

    void IDraggable.OnDragBegin(Pointer pointer)
    {
        if (card.sprite != null)
            Grid.Lift(this, pointer);
    }

    void IDraggable.OnDrag(Pointer pointer) => Grid.Follow(pointer);

    void IDraggable.OnDragEnd(Pointer pointer) => Grid.Drop();

    void IOverlapped.OnEntered(Finger finger) => Mark(finger);

    void IOverlapped.OnLeft(Finger finger) => Mark(finger);

    /// <summary>Marks the place that would take the card: the one that was entered last.</summary>
    static void Mark(Finger finger)
    {
        foreach (var place in finger.Object.Above<SampleGrid>()!.Object.All<SamplePlace>())
            place.frame.enabled = finger.Areas.Count > 0 && finger.Areas[^1].Object == place.Object;
    }
}
