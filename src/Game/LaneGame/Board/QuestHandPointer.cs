namespace Orvo.Quest;

/// <summary>
/// Hears the pointer on the panel behind the hand. Press and release count where they have happened: at 30 steps a second
/// a quick hand is far away by the end of the step.
/// </summary>
public sealed class QuestHandPointer : Component, IPressable, IHoverable
{
    public QuestHand hand = null!;

    void IPressable.OnPointerDown(Pointer pointer) => hand.Grab(pointer.Pixel);

    void IPressable.OnPointerUp(Pointer pointer) => hand.Drop(pointer.Pixel);

    Cursor IHoverable.OnHover(Pointer pointer)
    {
        hand.Hover(pointer.Pixel);
        return hand.Hovered != null ? Cursor.Hand : Cursor.Arrow;
    }

    void IHoverable.OnHoverEnd() => hand.Hover(null);
}
